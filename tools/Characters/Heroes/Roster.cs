/*
 * Holds the table of playable figures as Hero values, built once when the class is first used. The
 * heroine's looks and her Reflection come from the helper Heroine, the others are written out one
 * by one, and All strings the lists together with those of Feasts. What an entry leaves out keeps
 * the default of Hero, so a changed default reaches every entry that is silent on it. Words such
 * as Outfit are plain strings that the compiler cannot check: Outfits.Make turns an unknown outfit
 * into a FrillDress, while Tempers.Apply throws on a temper it does not know.
 */
namespace Quellmoor.Characters;

/// <summary>The heroes. The heroine comes first, once for each kind of weapon.</summary>
public static class Roster
{
    /// <summary>
    /// The five entries differ in weapon, off hand, name and what is worn on the back; the rest is
    /// the same because Heroine sets it or Hero supplies it. Names are made from the weapon, giving
    /// heroine_sword, heroine_dagger, heroine_bow, heroine_staff and heroine_mace, so a second
    /// entry with the same weapon would repeat a name. Bow and staff pass null and leave the off
    /// hand empty. The order matters to whoever walks All, since these come out first, beginning
    /// with the sword. No outfit or cloth colour is given here, so those follow the defaults of
    /// Hero.
    /// </summary>
    public static readonly Hero[] HeroineLooks =
        [Heroine("sword", "shield"), Heroine("dagger", "dagger"), Heroine("bow", null), Heroine("staff", null), Heroine("mace", "buckler")];

    /// <summary>The heroine's reflection, in the colours of the Hush.</summary>
    public static readonly Hero Reflection = Heroine("sword", "shield") with
    {
        Name = "aennil",
        Skin = Mat.Skin("#f3e8f2"),
        Hair = "#b7a6d6",
        EyeColour = "#8a5ad8",
        Eyes = "sleepy",
        Mouth = "calm",
        Main = "#dcd8ea",
        Second = "#6a5a9c",
        Trim = "#b8b6cc",
        Accent = "#4a3f78",
        Legs = "#cfcbe0",
        Boots = "#4a3f78",
        Gloves = "#dcd8ea",
        Cape = "#5a4a90",
        Element = "dark",
    };

    /// <summary>
    /// Grouped by weapon, though only the headings and the order say so. The four sword entries set
    /// no Weapon and rely on the default of Hero, so changing that default would rearm them. Which
    /// colours an entry needs depends on its outfit: Plate never reads Accent, so knight,
    /// dark_knight and dwarf leave it out, and Robe and Kimono paint the hand in Skin, so their
    /// wearers give no Gloves. Legs is still read by the inherited thigh and falls back to the
    /// default there. Cape is set for knight, dark_knight and warden; where it is null,
    /// Outfit.Dress adds no collar.
    /// </summary>
    public static readonly Hero[] Others =
    [
        // ------------------------------------------------------------ dagger
        new("shade")
        {
            // This entry shows how the words are used. "leather" makes Outfits.Make return a
            // Leather, which paints tunic and skirt in Main, strap, belt, pouch and bracers in
            // Second, buckle and stitching in Trim, and the forearm and the line along the hem in
            // Accent. Gloves colours the hand, Boots the shaft and foot, Legs the inherited thigh.
            // Slim = false selects the broader Trunk, 46 units wide at the waist against 34. "sly"
            // is a key of Tempers, which lowers the hips and bends the torso forward by -14. Skin,
            // Size and Stars are not given and stay at their defaults.
            Temper = "sly", Build = "slight", Weapon = "dagger", OffHand = "dagger", Slim = false, Element = "dark",
            EyeColour = "#d84a4a", Eyes = "keen", Brows = "stern", Mouth = "stern",
            Hair = "#3f4866", Fringe = "spiky", Back = "ponytail", Hat = "mask",
            Outfit = "leather", Main = "#5c5a84", Second = "#c83c48", Trim = "#d0d4e4", Accent = "#3a3858",
            Legs = "#4a4870", Boots = "#4a4870", Gloves = "#4a4870",
        },
        new("foxgirl")
        {
            Temper = "sly", Build = "slight", Weapon = "dagger", OffHand = "dagger", Size = .95f, Element = "fire",
            EyeColour = "#c8a020", Face = "heart", Eyes = "sharp", Mouth = "fang", Marks = "whiskers",
            Hair = "#f08a3c", Fringe = "choppy", Back = "bob", Ears = "fox", Hat = "flower", Tail = "#f08a3c",
            Outfit = "kimono", Main = "#fff2e2", Second = "#c83a3a", Trim = "#f2c04a", Accent = "#3a4a78",
            Boots = "#8a2c34",
        },
        new("pirate")
        {
            Temper = "proud", Build = "tall", Weapon = "dagger", WeaponLook = "cutlass", OffHand = "bomb", Size = 1.02f, Element = "water",
            Skin = Mat.Skin("#f2c8a2"), EyeColour = "#2f9ad0", Face = "heart", Eyes = "sharp", Mouth = "smirk", Marks = "patch mole",
            Hair = "#7a2c3a", Fringe = "part", Back = "wavy", Hat = "pirate",
            Outfit = "coat", Main = "#b83648", Second = "#3c3454", Trim = "#f2c04a", Accent = "#f4ecdc",
            Legs = "#f4ecdc", Boots = "#5a3a34", Gloves = "#5a3a34",
        },
        new("jester")
        {
            Temper = "sly", Build = "slight", Weapon = "dagger", OffHand = "dagger", Size = .93f, Element = "dark",
            Skin = Mat.Skin("#fff0ec"), EyeColour = "#d83a98", Eyes = "soft", Mouth = "grin", Marks = "gem",
            Hair = "#7ad0c0", Fringe = "hime", Back = "drills", Hat = "jester",
            Outfit = "dress", Main = "#6a3a98", Second = "#f0a030", Trim = "#ffe070", Accent = "#d83a78",
            Legs = "#f0a030", Boots = "#6a3a98", Gloves = "#fff4e0",
        },
        // ------------------------------------------------------------ sword
        new("knight")
        {
            Temper = "eager", OffHand = "shield", Slim = false,
            EyeColour = "#3a74c8", Eyes = "keen", Brows = "flat", Mouth = "calm",
            Hair = "#e8b84a", Fringe = "short", Back = "short",
            Outfit = "plate", Main = "#cfd9ea", Second = "#3b62b0", Trim = "#f0b848",
            Legs = "#4a5878", Boots = "#9fb0cc", Gloves = "#9fb0cc", Cape = "#3b62b0",
        },
        new("dark_knight")
        {
            Temper = "heavy", Build = "strong", WeaponLook = "great", Steel = "#b8a8d8", Slim = false, Size = 1.06f, Element = "dark", Stars = 5,
            Skin = Mat.Skin("#f4dcd4"), EyeColour = "#c83048", Face = "heart", Eyes = "keen", Brows = "stern", Mouth = "stern", Marks = "scar",
            Hair = "#e4e6f2", Fringe = "part", Back = "long",
            Outfit = "plate", Main = "#6c688e", Second = "#b02a48", Trim = "#e8b860",
            Legs = "#4a4668", Boots = "#5c587c", Gloves = "#5c587c", Cape = "#b02a48",
        },
        new("samurai")
        {
            Temper = "proud", Build = "tall", WeaponLook = "katana", OnBack = "sheath", Slim = false, Size = 1.05f, Element = "water",
            Skin = Mat.Skin("#f6d2b0"), EyeColour = "#8a5a2c", Face = "square", Eyes = "keen", Brows = "thick", Mouth = "stern",
            Hair = "#33304a", Fringe = "slick", Back = "ponytail",
            Outfit = "kimono", Main = "#f4ead8", Second = "#2f4a7a", Trim = "#e8b84a", Accent = "#b83a3a",
            Boots = "#7a4a34",
        },
        new("valkyrie")
        {
            Temper = "proud", Build = "tall", OffHand = "shield", OnBack = "wings", Size = 1.04f, Stars = 5,
            EyeColour = "#3aa0d8", Face = "heart", Eyes = "sharp", Brows = "flat", Mouth = "calm",
            Hair = "#f4e2a0", Fringe = "curtain", Back = "braid", Hat = "wings",
            Outfit = "guard", Main = "#e8eef8", Second = "#4a7ad0", Trim = "#f4c04a", Accent = "#d84a5a",
            Legs = "#ffffff", Boots = "#c8d4ea", Gloves = "#c8d4ea",
        },
        // ------------------------------------------------------------ bow
        new("ranger")
        {
            Temper = "dreamy", Build = "tall", Weapon = "bow", OnBack = "quiver", Element = "leaf",
            EyeColour = "#3c9a4a", Eyes = "round",
            Hair = "#f0d684", Fringe = "part", Back = "ponytail", Ears = "elf",
            Outfit = "leather", Main = "#4f9a54", Second = "#8a5a34", Trim = "#e8c05a", Accent = "#f0e6c8",
            Legs = "#e8d8b8", Boots = "#7a4a2c", Gloves = "#8a5a34",
        },
        new("huntress")
        {
            Temper = "proud", Build = "tall", Weapon = "bow", OnBack = "quiver", Size = 1.02f, Element = "fire",
            Skin = Mat.Skin("#a86a48"), EyeColour = "#e0a830", Face = "heart", Eyes = "sharp", Brows = "thick", Mouth = "smirk", Marks = "paint",
            Hair = "#4a2c34", Fringe = "slick", Back = "braid", Hat = "band",
            Outfit = "fur", Main = "#b8643c", Second = "#f0e0c0", Trim = "#f0b840", Accent = "#3a8a7a",
            Boots = "#8a5a3c",
        },
        new("sylph")
        {
            Temper = "dreamy", Build = "slight", Weapon = "bow", OnBack = "fairy", Size = .95f, Element = "leaf", Stars = 5,
            EyeColour = "#c858a8", Eyes = "soft", Mouth = "calm", Marks = "freckles",
            Hair = "#a0dcaa", Fringe = "curtain", Back = "wavy", Hat = "flowers",
            Outfit = "dress", Main = "#f4fbe8", Second = "#6ab46a", Trim = "#f0c85a", Accent = "#f09ac0",
            Legs = "#fff6ee", Boots = "#7aa45a",
        },
        new("warden")
        {
            Temper = "heavy", Build = "strong", Weapon = "bow", OnBack = "quiver", Slim = false, Size = 1.06f, Element = "leaf", Stars = 3,
            Skin = Mat.Skin("#e4b088"), EyeColour = "#5a8a9a", Face = "square", Eyes = "keen", Brows = "thick", Mouth = "stern", Marks = "scar",
            Hair = "#6a4a3a", Fringe = "short", Back = "short", Hat = "hood",
            Outfit = "leather", Main = "#6a6a58", Second = "#5a3c30", Trim = "#c8a060", Accent = "#8a9a6a",
            Legs = "#4a4440", Boots = "#5a3c30", Gloves = "#5a3c30", Cape = "#5c6450",
        },
        // ------------------------------------------------------------ staff
        new("witch")
        {
            Temper = "sly", Weapon = "staff", WeaponLook = "branch", Element = "dark",
            EyeColour = "#e0a020", Eyes = "sleepy", Mouth = "cat", Marks = "mole",
            Hair = "#8f6bd6", Fringe = "hime", Back = "long", Hat = "witch",
            Outfit = "robe", Main = "#5a4a90", Second = "#e8843c", Trim = "#f2c04a", Accent = "#3c2f66",
            Boots = "#5a3a5c",
        },
        new("priestess")
        {
            Temper = "dreamy", Weapon = "staff", WeaponLook = "ring",
            EyeColour = "#5a7ae0", Face = "heart", Eyes = "soft", Mouth = "calm",
            Hair = "#a9d8f0", Fringe = "part", Back = "long", Hat = "halo",
            Outfit = "robe", Main = "#fdfaf4", Second = "#6aa8d8", Trim = "#f0c45a", Accent = "#d8e8f8",
            Boots = "#e8dcc8",
        },
        new("sage")
        {
            Temper = "dreamy", Build = "tall", Weapon = "staff", OffHand = "book", Slim = false, Size = 1.02f, Element = "water", Stars = 3,
            Skin = Mat.Skin("#f8d4b8"), EyeColour = "#4a78b8", Eyes = "small", Brows = "thick",
            Hair = "#eef0f6", Fringe = "part", Back = "wild", Beard = "long", Hat = "wizard",
            Outfit = "robe", Main = "#3c6aa8", Second = "#2c4470", Trim = "#f0d070", Accent = "#28385e",
            Boots = "#6a4a38",
        },
        new("pyromancer")
        {
            Temper = "eager", Weapon = "staff", WeaponLook = "flame", OffHand = "book", Slim = false, Element = "fire",
            Skin = Mat.Skin("#f0c49c"), EyeColour = "#f0a020", Eyes = "keen", Brows = "thick", Mouth = "grin", Marks = "glasses",
            Hair = "#e0502c", Fringe = "spiky", Back = "short",
            Outfit = "coat", Main = "#8a2c3c", Second = "#3a3048", Trim = "#f4a83a", Accent = "#f0e4d0",
            Legs = "#3a3048", Boots = "#5a3430", Gloves = "#3a3048",
        },
        new("druid")
        {
            Temper = "dreamy", Build = "stout", Weapon = "staff", WeaponLook = "branch", Element = "leaf",
            Skin = Mat.Skin("#c88a60"), EyeColour = "#6ac04a", Eyes = "soft", Mouth = "smile", Marks = "freckles",
            Hair = "#7a8a3c", Fringe = "curly", Back = "wild", Ears = "antlers",
            Outfit = "robe", Main = "#6a8a4a", Second = "#c89a5a", Trim = "#f0dc9a", Accent = "#7a5238",
            Boots = "#7a5238",
        },
        new("snow_maiden")
        {
            Temper = "proud", Build = "tall", Weapon = "staff", WeaponLook = "icicle", Size = .97f, Element = "water", Stars = 5,
            Skin = Mat.Skin("#fdeeee"), EyeColour = "#5a9ae8", Face = "heart", Eyes = "sleepy", Mouth = "pout",
            Hair = "#dce8fa", Fringe = "veil", Back = "twin", Hat = "ice",
            Outfit = "kimono", Main = "#eaf4ff", Second = "#7aa4e0", Trim = "#ffffff", Accent = "#5a6ab8",
            Boots = "#5a6ab8",
        },
        new("bard")
        {
            Temper = "eager", Build = "stout", Weapon = "staff", WeaponLook = "lute", Slim = false, Size = 1.02f, Stars = 3,
            EyeColour = "#2f9a8a", Eyes = "keen", Mouth = "smirk",
            Hair = "#8a5a34", Fringe = "curly", Back = "bob", Hat = "feather",
            Outfit = "coat", Main = "#2f9a8a", Second = "#b8405c", Trim = "#f4d070", Accent = "#f4e4c8",
            Legs = "#f4e4c8", Boots = "#8a4a34", Gloves = "#f4e4c8",
        },
        // ------------------------------------------------------------ mace
        new("dwarf")
        {
            Temper = "heavy", Build = "stout", Weapon = "mace", WeaponLook = "axe", OffHand = "buckler", Slim = false, Size = .84f, Element = "fire", Stars = 3,
            Skin = Mat.Skin("#f4c4a0"), EyeColour = "#4a7a4a", Eyes = "small", Brows = "thick",
            Hair = "#d9622c", Fringe = "short", Back = "short", Beard = "big", Hat = "helm",
            Outfit = "plate", Main = "#a8a4a0", Second = "#8a3a2c", Trim = "#d89a3c",
            Legs = "#5a4438", Boots = "#6a4a38", Gloves = "#8a6a4a",
        },
        new("imp")
        {
            Temper = "sly", Build = "slight", Weapon = "mace", OffHand = "buckler", Size = .9f, Element = "dark",
            Skin = Mat.Skin("#f8d8e0"), EyeColour = "#a83ad8", Eyes = "sharp", Mouth = "fang",
            Hair = "#e85aa0", Fringe = "swept", Back = "twin", Ears = "demon", Tail = "#c83a78",
            Outfit = "guard", Main = "#5a3a6a", Second = "#c83a78", Trim = "#e8c8f0", Accent = "#3a2448",
            Legs = "#4a3058", Boots = "#4a3058", Gloves = "#4a3058",
        },
        new("barbarian")
        {
            Temper = "heavy", Build = "strong", Weapon = "mace", WeaponLook = "hammer", Slim = false, Size = 1.06f, Element = "fire",
            Skin = Mat.Skin("#d89a6c"), EyeColour = "#3a8a5a", Face = "square", Eyes = "keen", Brows = "thick", Mouth = "grin", Marks = "paint",
            Hair = "#b83a2c", Fringe = "spiky", Back = "wild",
            Outfit = "fur", Main = "#8a5a34", Second = "#e8dcc4", Trim = "#f0d070",
            Boots = "#9a7a5c",
        },
        new("tinker")
        {
            Temper = "eager", Build = "slight", Weapon = "mace", WeaponLook = "wrench", OffHand = "bomb", Size = .92f, Element = "light", Stars = 3,
            EyeColour = "#3a9ab0", Eyes = "round", Mouth = "grin", Marks = "freckles",
            Hair = "#f0c030", Fringe = "choppy", Back = "bun", Hat = "goggles",
            Outfit = "leather", Main = "#e8dcc8", Second = "#8a5438", Trim = "#e0a848", Accent = "#4a7a98",
            Legs = "#4a7a98", Boots = "#6a4434", Gloves = "#8a5438",
        },
    ];

    /// <summary>
    /// Yields the 5 looks of the heroine, then the 23 of Others, then Feasts.All: position 0 is
    /// heroine_sword, 5 is shade, 27 is tinker, and the feast heroes start at 28. Inserting an
    /// entry shifts all later positions. Concat is lazy and removes no duplicates, and each access
    /// builds a new chain over the same arrays. Because this is a property, Feasts is first touched
    /// when somebody asks for All and not while the fields of Roster are being initialised.
    /// Reflection is not added here; code that wants it has to take it from its own field.
    /// </summary>
    public static IEnumerable<Hero> All => HeroineLooks.Concat(Others).Concat(Feasts.All);

    /// <summary>
    /// Builds a new Hero on each call, so Reflection, which calls it with sword and shield, starts
    /// from its own copy and not from the first of HeroineLooks. Through the with expression it
    /// keeps the weapon, off hand, ribbon, temper and stars set here, and a change to them reaches
    /// it too. The quiver depends on the exact word "bow": ("bow", null) gives heroine_bow with a
    /// quiver and no off hand, ("staff", null) gives heroine_staff with neither. Null is assigned
    /// outright, so it replaces whatever default Hero has for OffHand or OnBack. Cape is set for
    /// every look, which makes the base Collar non-null.
    /// </summary>
    private static Hero Heroine(string weapon, string? off) => new("heroine_" + weapon)
    {
        Weapon = weapon,
        OffHand = off,
        Hat = "ribbon",
        Cape = "#2f8f96",
        OnBack = weapon == "bow" ? "quiver" : null,
        Temper = "eager",
        Stars = 5,
    };
}
