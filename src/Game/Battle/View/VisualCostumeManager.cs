namespace Quellmoor.Game;

/// <summary>Turns costumes into skins for the skeletons that wear them.</summary>
public static class VisualCostumeManager
{
    /// <summary>
    /// Puts the pictures of a costume where the figure holds its own: same place, same shape. Some weapons have a second picture, such as
    /// a drawn bow.
    /// </summary>
    public static void AddTo(Skin skin, SkeletonData figure, VisualCostumeTable.visual_costume_data costume)
    {
        foreach (var part in costume.Parts)
        {
            var slotName = part.SlotType.ToString();
            if (!Sprites.Exists(part.VisualSpritePath))
            {
                Log.Warning($"Load to VisualSprite Failed. {part.VisualSpritePath}");
                continue;
            }
            foreach (var ((slot, name), held) in figure.DefaultSkin.Attachments)
            {
                var path = name == slotName ? part.VisualSpritePath : $"{part.VisualSpritePath}.{name}";
                if (figure.Slots[slot].Name == slotName && Sprites.Exists(path))
                    skin.Set(slot, name, held.WithPicture(Sprites.Find(path)!));
            }
        }
    }
}
