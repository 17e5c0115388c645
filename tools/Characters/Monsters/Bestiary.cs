/*
 * Lists creatures and props as static tables of Actor, each with a name, a kind, a rig, a way to
 * draw its parts and a size. Small factory methods fix the kind, so that a table line states only
 * what differs. Rigs are read while the tables are built, but drawing waits in a delegate until it
 * is called.
 */
namespace Quellmoor.Characters;

/// <summary>Everyone who is not a hero, by name and size.</summary>
public static class Bestiary
{
    /// <summary>
    /// Entries that share a rig must fill the part names its slots ask for, as the slimes and the
    /// mushroom do for Blobs.Rig. Skeleton and bandit borrow hero rigs, picked by weapon.
    /// </summary>
    public static readonly Actor[] Monsters =
    [
        Monster("slime", Blobs.Rig, () => Blobs.Slime("#6ed06a", "#2a6a4a", "leaf")),
            Monster("magma_slime", Blobs.Rig, () => Blobs.Slime("#e8583a", "#c83a1c", "flame"), 1.05f),
            Monster("mushroom", Blobs.Rig, Blobs.Mushroom, 1.05f),
        Monster("wolf", Beast.Rig, () => new Wolf().Draw()), Monster("boar", Beast.Rig, () => new Boar().Draw()),
            Monster("bear", Beast.Rig, () => new Bear().Draw(), 1.15f),
        Monster("bat", Flyers.Rig, Flyers.Bat), Monster("gazer", Flyers.Rig, Flyers.Gazer), Monster("hornet", Flyers.Rig, Flyers.Hornet),
        Monster("maneater", Plants.Rig, Plants.Maneater), Monster("cactus", Plants.Rig, Plants.Cactus),
        Monster("goblin", Brute.Rig, () => new Goblin().Draw(), .66f), Monster("orc", Brute.Rig, () => new Orc().Draw()),
            Monster("yeti", Brute.Rig, () => new Yeti().Draw(), 1.05f),
        Monster("golem", Brute.Rig, () => new Golem("#98a0b4", "#7cb85a", "#3ad0e8").Draw(), 1.05f),
            Monster("treant", Brute.Rig, () => new Treant().Draw(), 1.08f),
        Monster("spider", Crawlers.Rig, Crawlers.Spider), Monster("crab", Crawlers.Rig, Crawlers.Crab, .95f),
        Monster("ghost", Spirits.Rig, () => Spirits.Ghost("#c8d4f4", "#e84a7a", false)), Monster("wisp", Spirits.Rig, Spirits.Wisp),
        Monster("cobra", Serpents.Rig, Serpents.Cobra), Monster("mimic", Mimic.Rig, Mimic.Draw),
        Monster("skeleton", HeroRig.Of("sword").Rig, Bandits.Skeleton),
            Monster("bandit", HeroRig.Of("dagger").Rig, () => HeroParts.Draw(Bandits.Robber)),
    ];

    /// <summary>
    /// The hydras share one rig and differ in name and colours only. Their kind is guild_boss, so
    /// code that picks by the kind "boss" passes over them though they stand in this table.
    /// </summary>
    public static readonly Actor[] Bosses =
    [
        Boss("slime_king", KingPlop.Rig, KingPlop.Draw, 2.15f),
        Boss("spider_queen", LadyThread.Rig, LadyThread.Draw, 2.1f),
        Boss("reaper", Gleaner.Rig, Gleaner.Draw, 2.05f),
        Boss("horned_lord", HornedLord.Rig, () => new HornedLord().Draw(), 1.8f),
        Boss("frost_titan", FrostTitan.Rig, () => new FrostTitan().Draw(), 1.8f),
        Boss("dragon", Redbreath.Rig, Redbreath.Draw, 1.85f),
        Boss("aennil", Aennil.Rig, Aennil.Draw, 2),
        // the oldest of their kinds
        Boss("great_bear", GreatBear.Rig, () => new GreatBear().Draw(), 1.8f),
        Boss("great_gazer", GreatGazer.Rig, GreatGazer.Draw, 2.15f),
        Boss("great_treant", GreatTreant.Rig, GreatTreant.Draw, 1.6f),
        Manymouth("hydra", new("#3c7a8c", "#f0dca8", "#e05a6a", "#ff4a5a")),
        Manymouth("hydra_ember", new("#a8483e", "#ffdc9a", "#ffa02a", "#ffb02e")),
        Manymouth("hydra_moss", new("#5a8a3e", "#f4ecb0", "#a85ad0", "#c86af0")),
    ];

    public static readonly Actor[] Pets =
    [
        Pet("dragon", Dragons.Rig, Dragons.Whelp, .62f), Pet("cat", Beast.Rig, () => new Cat().Draw(), .66f),
            Pet("owl", Flyers.Rig, Flyers.Owl, .72f),
        Pet("fox", Beast.Rig, () => new Fox().Draw(), .66f), Pet("rabbit", Beast.Rig, () => new Rabbit().Draw(), .62f),
            Pet("ghost", Spirits.Rig, () => Spirits.Ghost("#e4dcfc", "#6a4ad0", true), .62f),
    ];

    /// <summary>
    /// Built without a factory because two kinds are mixed here, prop and turret; the size is left
    /// to the default of Actor.
    /// </summary>
    public static readonly Actor[] Things = [new("wall", "prop", Props.Rig, Props.Wall),
        new("training_dummy", "prop", Props.Rig, Props.Dummy), new("moss_totem", "turret", Props.TurretRig, Props.Totem),
        new("clockwork_gun", "turret", Props.TurretRig, Props.Cannon),
        new("portal", "prop", Props.Rig, Props.Portal)];

    private static Actor Monster(string name, Rig rig, Func<Parts> parts, float size = 1) => new(name, "monster", rig, parts, size);

    private static Actor Boss(string name, Rig rig, Func<Parts> parts, float size) => new(name, "boss", rig, parts, size);

    /// <summary>
    /// The delegate is bound to the Hydra made in the table, so repeated calls draw from that one
    /// object, whereas a lambda such as the wolf's makes a new creature each time.
    /// </summary>
    private static Actor Manymouth(string name, Hydra looks) => new(name, "guild_boss", Hydra.Rig, looks.Draw, 1.7f);

    /// <summary>
    /// The prefix keeps names apart: the whelp becomes pet_dragon beside the boss dragon, and
    /// pet_ghost stands beside the monster ghost.
    /// </summary>
    private static Actor Pet(string name, Rig rig, Func<Parts> parts, float size) => new("pet_" + name, "pet", rig, parts, size);
}
