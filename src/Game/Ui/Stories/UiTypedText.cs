using System.Collections;

namespace Quellmoor.Game;

/// <summary>Writes what somebody says letter by letter, one text at a time.</summary>
public sealed class UiTypedText : Component
{
    private const float LetterSeconds = 0.01f;

    private RichText? _text;
    private Routine? _typing;

    /// <summary>Whoever stops it, or begins another text, hears nothing of the end.</summary>
    public void Type(string sentences, Action onDone)
    {
        Stop();
        _typing = StartRoutine(Typing(sentences, onDone));
    }

    public void Stop()
    {
        StopRoutine(_typing);
        _typing = null;
    }

    private IEnumerator Typing(string sentences, Action onDone)
    {
        _text ??= Owner.Get<RichText>()!;
        _text.Text = sentences;
        // Several at a time where the computer draws few pictures a second.
        for (var length = 1f; length < sentences.Length; length += Clock.Delta / LetterSeconds)
        {
            _text.ShownLetters = (int)length;
            yield return null;
        }
        _text.ShownLetters = sentences.Length;
        yield return null;
        onDone();
    }
}
