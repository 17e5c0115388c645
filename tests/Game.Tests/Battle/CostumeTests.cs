/*
 * Checks which weapon picture a costume puts into the slot of a figure. The constructor writes a
 * small skeleton and figure to a folder, registers sprites and tables, and gives the heroine that
 * figure. Tests then set costumes through CostumeUtil and read the skin of the skeleton with Held.
 * The data have to be in place before SkeletonData.Find, so the order in the constructor matters.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>Weapons that can be seen in a hero's hands.</summary>
public sealed class CostumeTests : BattleTest
{
    private const string Figure = """
        [{ "name": "heroine", "skeleton": "hand", "size": 1, "slots": { "weapon_0": {
            "weapon_0": { "picture": "own", "x": 0, "y": 20, "width": 10, "height": 40 },
            "drawn": { "picture": "own.drawn", "x": 0, "y": 20, "width": 10, "height": 40 } } } }]
        """;

    private const string Hand = """
        { "bones": [{ "name": "root", "x": 0, "y": 0, "rotation": 0 }], "slots": [{ "name": "weapon_0", "bone": "root", "picture": "weapon_0" }],
          "animations": {} }
        """;

    private readonly FigureFolder figures = new();
    private readonly Entity heroine;
    private readonly Skeleton skeleton;

    public CostumeTests()
    {
        figures.Write("figures/figures.json", Figure);
        figures.Write("figures/skeletons/hand.json", Hand);
        // Forgets skeletons loaded earlier, so that Find reads the files just written.
        SkeletonData.Forget();
        // There is no sprite for costume/lost, and the skeleton has no slot weapon_1. The costumes
        // lost and left in the table below rely on that.
        foreach (var name in (string[])["own", "costume/bow_1", "costume/bow_1.drawn", "costume/bow_2"])
            Sprites.Add(new Sprite(name, Texture.White, new Rect(0, 0, 1, 1), new Vector2(10, 40)));
        Table<VisualCostumeTable>("Idx Name EquipType Parts", "1 bow_1 WEAPON_0 [1,weapon_0,costume/bow_1]", "2 bow_2 WEAPON_0 [2,weapon_0,costume/bow_2]",
            "3 lost WEAPON_0 [3,weapon_0,costume/lost]", "4 left WEAPON_1 [4,weapon_1,costume/bow_1]");
        Table<EquipmentTable>("idx equip_slots costume_name", "11 WEAPON bow_1", "12 SPECIAL bow_2", "13 CHEST bow_2");
        System<VisualCostumeEquipSystem>();
        heroine = NewActor();
        var figure = new SceneObject("heroine").Add<SkeletonController>();
        figure.Data = SkeletonData.Find("heroine");
        heroine.AddSpine().Skeleton = figure;
        skeleton = figure.Skeleton!;
    }

    /// <summary>
    /// The figure is found through the entity, so it must be destroyed before the base class takes
    /// the world down.
    /// </summary>
    public override void Dispose()
    {
        heroine.GetSpine()!.Skeleton!.Owner.DestroyNow();
        base.Dispose();
        figures.Dispose();
    }

    /// <summary>
    /// With both weapons worn, the SPECIAL one wins the slot. When it is taken off, the ordinary
    /// bow returns and also replaces the picture named drawn by its own variant. Removing the
    /// component leaves no skin at all.
    /// </summary>
    [Fact]
    public void A_special_weapon_hides_the_ordinary_one()
    {
        CostumeUtil.SetCostume(heroine, [Item(11), Item(12), Item(13)]);
        Assert.Equal("costume/bow_2", Held("weapon_0"));
        CostumeUtil.SetCostume(heroine, [Item(11)]);
        Assert.Equal(("costume/bow_1", "costume/bow_1.drawn"), (Held("weapon_0"), Held("drawn")));
        heroine.RemoveVisualCostume();
        Assert.Null(skeleton.Skin);
    }

    /// <summary>
    /// The bow is put on first, so an empty skin proves that the failed costume removed it and did
    /// not just add nothing.
    /// </summary>
    [Theory]
    [InlineData("lost")]        // its picture is missing
    [InlineData("left")]        // for the other hand
    [InlineData("nothing")]
    public void What_cannot_be_shown_leaves_the_weapon_as_drawn(string name)
    {
        CostumeUtil.SetCostumeByName(heroine, "bow_1", COSTUME_LAYER_TYPE.EQUIPMENT, COSTUME_EQUIP_TYPE.WEAPON_0);
        CostumeUtil.SetCostumeByName(heroine, name, COSTUME_LAYER_TYPE.EQUIPMENT, COSTUME_EQUIP_TYPE.WEAPON_0);
        Assert.Empty(skeleton.Skin!.Attachments);
    }

    private static NetBagData Item(int idx) => new() { attr_idx = idx };

    /// <summary>
    /// Slot 0 is weapon_0, the one slot of the skeleton. Gives null where the skin has no such
    /// picture, but needs a skin to be set.
    /// </summary>
    private string? Held(string picture) => skeleton.Skin!.Get(0, picture)?.Sprite?.Name;
}
