using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// Its canvas is seen only in one state of a wide window that shows a world, or only while that is not so.
/// </summary>
public sealed class UiBesideWorld : Component
{
    /// <summary>They have appeared in this frame, and nobody has seen them yet.</summary>
    private static readonly List<UiBesideWorld> _new = [];

    /// <summary>What is there while the canvas is not seen.</summary>
    private List<SceneObject> _instead = [];

    /// <summary>What stands in the canvas while that is seen, and elsewhere in the template while it is not.</summary>
    private List<SceneObject> _guests = [];

    /// <summary>Whatever only this canvas could undo has to be undone.</summary>
    public readonly UiEvent Hidden = new();

    private List<Home> _homes = [];
    private bool _isHidden;
    private bool _isInverse;
    private State _while;

    private enum State
    {
        /// <summary>The screen is a menu beside the world.</summary>
        Menu,

        /// <summary>The player works in that menu.</summary>
        TakenMenu,

        /// <summary>There is a world, with a menu or without.</summary>
        Stage,

        /// <summary>It has no menu beside it.</summary>
        Alone,

        /// <summary>The screen stands aside in it, as at the end of a fight.</summary>
        Aside,
    }

    private bool IsSeen => _isInverse != _while switch
    {
        State.TakenMenu => UIManager.Instance.IsMenuTaken,
        State.Stage => Display.Stage is not null,
        State.Alone => Display.IsWorldAlone,
        State.Aside => Display.IsAside,
        _ => Owner.Get<Canvas>()!.IsInMenu,
    };

    private bool HasGuests => _guests.Count > 0 && _guests[0].Parent == Owner;

    /// <summary>Late in a frame: whatever has appeared in the middle of it stands in its place before it is drawn.</summary>
    public static void PlaceNew()
    {
        for (var i = 0; i < _new.Count; i++)
            _new[i].Follow();
        _new.Clear();
    }

    /// <summary>All are still at home then, also those whom others will invite.</summary>
    protected override void OnCreated() => _homes = _guests.ConvertAll(static guest => new Home(guest));

    protected override void OnEnabled()
    {
        Show();
        _new.Add(this);
    }

    protected override void OnDisabled() => _new.Remove(this);

    protected override void OnFrame() => Follow();

    /// <summary>Guests move only here: while a tree is being switched on, whoever changes his place in it is passed over.</summary>
    private void Follow()
    {
        Show();
        if (_isHidden == IsSeen)
        {
            _isHidden = !IsSeen;
            if (_isHidden)
                Hidden.Invoke();
        }
        if (IsSeen == HasGuests)
            return;
        if (IsSeen)
            Invite();
        else
            SendHome();
    }

    private void Show()
    {
        Owner.Get<Canvas>()!.Enabled = IsSeen;
        foreach (var part in _instead)
            part.SetActive(!IsSeen);
    }

    /// <summary>A layout places them; else each fills the whole canvas.</summary>
    private void Invite()
    {
        foreach (var home in _homes)
            home.Leave();
        foreach (var guest in _guests)
        {
            guest.SetParent(Owner);
            if (Owner.Get<LayoutGroup>() is not null)
                continue;
            guest.Ui.SetAnchors(Vector2.Zero, Vector2.One);
            guest.Ui.SetOffsets(Vector2.Zero, Vector2.Zero);
        }
    }

    private void SendHome()
    {
        foreach (var home in _homes)
            home.Return();
    }

    /// <summary>Where a guest stands in the template.</summary>
    private sealed class Home(SceneObject guest)
    {
        private readonly SceneObject _parent = guest.Parent!;
        private readonly List<SceneObject> _before = [.. guest.Parent!.Children.TakeWhile(sibling => sibling != guest)];
        private KeptPlace _place;

        public void Leave() => _place = new KeptPlace(guest.Ui);

        /// <summary>Some who stood before him may still be away.</summary>
        public void Return()
        {
            guest.SetParent(_parent);
            guest.SiblingIndex = _parent.Children.Count(_before.Contains);
            _place.Restore();
        }
    }
}
