using Quellmoor.Engine;

namespace Quellmoor.Gallery;

/// <summary>Fields and buttons in all their states, as a person at the mouse and the keys would leave them.</summary>
public class UiInputWindow : SampleWindow
{
    private InputField[] _fields = new InputField[4];
    private Button[] _buttons = new Button[4];
    private Dropdown _choice;
    private Slider _bar;

    protected override void OnStarted()
    {
        _choice.SetOptions(Enumerable.Range(1, 30).Select(number => new DropdownOption($"{number}단계")));
        _choice.Open();
        _fields[2].Text = "한 줄에 다 들어가지 않는 긴 글은 펜이 있는 곳을 보여 줍니다. 그래서 끝이 보입니다";
        _fields[3].Text = "여러 줄을 쓰는 곳입니다. 길면 다음 줄로 넘어가고,\n줄을 바꿀 수도 있습니다.\n";
        _buttons[1].Interactable = false;
        _buttons[2].Glows = true;
        StartRoutine(Write());
    }

    private System.Collections.IEnumerator Write()
    {
        // The layout gives the places first.
        yield return Wait.EndOfFrame;
        _fields[2].Focus();
        Press(Key.End);
        yield return null;
        _fields[3].Focus();
        Press(Key.End);
        Input.Feed(new InputEvent(InputKind.Composition) { Text = "조합" });
        yield return Wait.Seconds(0.3f);
        _buttons[0].OnPointerDown(new PointerEvent());
    }

    private static void Press(Key key) => Input.Feed(new InputEvent(InputKind.KeyDown) { Key = key });
}
