namespace Quellmoor.Characters;

/// <summary>The looks of a hero. Everything is optional, so that a new one is a line or two.</summary>
public sealed record Hero(string Name)
{
    // what it fights with: the kind picks the rig and its attacks, the look only the pictures
    public string Weapon { get; init; } = "sword";              // dagger, sword, bow, staff, mace

    public string? WeaponLook { get; init; }                    // see Weapons

    public string? OffHand { get; init; }

    public Mat Steel { get; init; } = "#dfe8f5";

    public Mat Skin { get; init; } = Mat.Skin("#ffe2cd");

    public Mat Hair { get; init; } = "#f2879b";

    public string EyeColour { get; init; } = "#2fa9a2";

    public string Face { get; init; } = "round";                // round, heart, square

    public string Eyes { get; init; } = "round";                // round, sharp, soft, sleepy, keen, small

    public string Brows { get; init; } = "soft";                // soft, flat, thick, stern

    public string Mouth { get; init; } = "smile";               // smile, calm, cat, fang, grin, pout, smirk, stern

    public string Marks { get; init; } = "";                    // freckles scar paint mole glasses patch gem whiskers

    public string Fringe { get; init; } = "swept";              // see Hair

    public string Back { get; init; } = "long";

    public string? Ears { get; init; }

    public string? Beard { get; init; }

    public string? Hat { get; init; }

    public string Outfit { get; init; } = "dress";              // see Outfits

    public Mat Main { get; init; } = "#fdf3ea";

    public Mat Second { get; init; } = "#d9435a";

    public Mat Trim { get; init; } = "#f4bd4a";

    public Mat Accent { get; init; } = "#2f8f96";

    public Mat Legs { get; init; } = "#fff6ee";

    public Mat Boots { get; init; } = "#a3384c";

    public Mat Gloves { get; init; } = "#fdf3ea";

    public Mat? Cape { get; init; }

    public Mat? Tail { get; init; }

    public string? OnBack { get; init; }                        // quiver, wings, fairy, sheath

    public bool Slim { get; init; } = true;

    public string Build { get; init; } = "even";                // slight, even, tall, strong, stout

    public string? Temper { get; init; }                        // proud, sly, heavy, dreamy, eager

    public float Size { get; init; } = 1;

    public string Element { get; init; } = "light";             // the background of the card

    public int Stars { get; init; } = 4;

    /// <summary>The colours of the arm and leg on the far side.</summary>
    public Hero InShade => this with
    {
        Main = Main.Far,
        Second = Second.Far,
        Trim = Trim.Far,
        Accent = Accent.Far,
        Legs = Legs.Far,
        Boots = Boots.Far,
        Gloves = Gloves.Far,
        Skin = Skin.Far,
    };
}
