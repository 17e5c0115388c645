using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Feelings without words.</summary>
public static partial class UiUtil
{
    private const string FaceSlot = "face";

    /// <summary>The faces that go with feelings; an idea shows in the movement.</summary>
    private static readonly Dictionary<string, string> faces = new()
    {
        ["anger"] = "angry",
        ["heart"] = "happy",
        ["note"] = "happy",
        ["question"] = "puzzled",
        ["sleep"] = "blink",
        ["surprise"] = "surprised",
        ["sweat"] = "worried",
    };

    /// <summary>The figure keeps the face of a feeling until it feels something else; without one it looks as it moves.</summary>
    public static void SetFace(this Skeleton? figure, string emoticon) => figure?.Hold(FaceSlot, faces.GetValueOrDefault(emoticon));

    /// <summary>Shows a feeling for a moment; nothing when there is none of that name.</summary>
    public static void PlayEmoticon(string emoticon, SceneObject? parent, float scale)
    {
        var template = $"ui_emotion/{emoticon}/{emoticon}";
        if (parent is not null && Templates.Exists(template) && Templates.Make(template, parent) is { } made && scale != 1)
            made.Transform.LocalScale = new Vector3(scale);
    }
}
