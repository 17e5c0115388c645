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
        for (var length = 1; length <= sentences.Length; length++)
        {
            _text.ShownLetters = length;
            yield return Wait.Seconds(LetterSeconds);
        }
        onDone();
    }
}
