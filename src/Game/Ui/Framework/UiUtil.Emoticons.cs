using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Feelings without words.</summary>
public static partial class UiUtil
{
    /// <summary>Shows a feeling for a moment; nothing when there is none of that name.</summary>
    public static void PlayEmoticon(string emoticon, SceneObject? parent, float scale)
    {
        var template = $"ui_emotion/{emoticon}/{emoticon}";
        if (parent is not null && Templates.Exists(template) && Templates.Make(template, parent) is { } made && scale != 1)
            made.Transform.LocalScale = new Vector3(scale);
    }
}
