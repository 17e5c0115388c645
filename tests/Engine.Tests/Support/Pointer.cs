using System.Numerics;

namespace Quellmoor.Engine.Tests;

/// <summary>A person at the mouse and the keys, through the same events that a window gives. Each thing done takes a frame.</summary>
public sealed class Pointer(Action frame)
{
    private Vector2 position;
    private bool isDown;

    /// <summary>-1 is the left mouse button, 0 the first finger.</summary>
    public int Id { get; init; } = -1;

    /// <summary>Whoever is in no hurry leaves it at 0.</summary>
    public double Seconds { get; set; }

    /// <summary>Something seen on the screen, by the name of its object or by the words that it shows.</summary>
    public static SceneObject Find(string name)
    {
        for (var i = Scenes.Roots.Count - 1; i >= 0; i--)
        {
            if (Find(Scenes.Roots[i], name) is { } found)
                return found;
        }
        throw new InvalidOperationException($"Nothing on the screen is named {name} or says so");
    }

    public void Click(string name) => Click(Find(name));

    public void Click(SceneObject target)
    {
        Press(target);
        Release();
    }

    public void Press(string name) => Press(Find(name));

    public void Press(SceneObject target) => Press(target.Ui.WorldBounds.Center);

    public void Press(Vector2 place)
    {
        // A mouse arrives before it presses, a finger does not.
        if (Id < 0)
            Input.Feed(new InputEvent(InputKind.PointerMove) { Pointer = Id, Position = place });
        position = place;
        isDown = true;
        Feed(InputKind.PointerDown);
    }

    public void Move(Vector2 way) => MoveTo(position + way);

    public void MoveTo(SceneObject target) => MoveTo(target.Ui.WorldBounds.Center);

    public void MoveTo(Vector2 place)
    {
        position = place;
        Feed(InputKind.PointerMove);
    }

    public void Release()
    {
        isDown = false;
        Feed(InputKind.PointerUp);
    }

    /// <summary>For the end of a test: nothing stays pressed.</summary>
    public void LetGo()
    {
        if (isDown)
            Release();
    }

    public void DragTo(SceneObject from, SceneObject target)
    {
        Press(from);
        MoveTo(Vector2.Lerp(position, target.Ui.WorldBounds.Center, 0.5f));
        MoveTo(target);
        Release();
    }

    /// <summary>Turns the wheel over something; below zero goes down the page. Touchpads also turn it sideways, to the right above zero.</summary>
    public void Turn(SceneObject over, float notches, float sideways = 0)
    {
        position = over.Ui.WorldBounds.Center;
        Input.Feed(new InputEvent(InputKind.PointerMove) { Pointer = Id, Position = position });
        Feed(new InputEvent(InputKind.Wheel) { Position = new Vector2(sideways, notches) });
    }

    public void Type(string text) => Feed(new InputEvent(InputKind.Text) { Text = text });

    /// <summary>What stands under the hands before it becomes text.</summary>
    public void Compose(string text) => Feed(new InputEvent(InputKind.Composition) { Text = text });

    public void Press(Key key, bool shift = false, bool control = false)
    {
        Input.Feed(new InputEvent(InputKind.KeyDown) { Key = key, Shift = shift, Control = control });
        Feed(new InputEvent(InputKind.KeyUp) { Key = key });
    }

    private static SceneObject? Find(SceneObject at, string name)
    {
        if (!at.ActiveSelf)
            return null;
        for (var i = at.Children.Count - 1; i >= 0; i--)
        {
            if (Find(at.Children[i], name) is { } found)
                return found;
        }
        return at.Transform is UiTransform && (at.Name == name || at.Get<RichText>()?.Text == name) ? at : null;
    }

    private void Feed(InputKind kind) => Feed(new InputEvent(kind) { Pointer = Id, Position = position, Nanoseconds = (ulong)(Seconds * 1e9) });

    private void Feed(InputEvent happening)
    {
        Input.Feed(happening);
        frame();
    }
}
