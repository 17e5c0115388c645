/*
 * Loads the tables first and makes the costume world a frame later, in a scene of one camera and
 * two components.
 */
using System.Collections;

namespace Quellmoor.Game;

/// <summary>A scene with nothing but clothes, for those who draw them.</summary>
public sealed class CostumePreviewSceneManager : BaseSceneManager
{
    public static void Make()
    {
        new SceneObject("Camera").Add<CameraController>();
        var scene = new SceneObject(nameof(CostumePreviewSceneManager));
        scene.Add<GameManager>();
        scene.Add<CostumePreviewSceneManager>();
    }

    protected override void OnStarted() => StartRoutine(Begin());

    private static IEnumerator Begin()
    {
        TableManager.Instance.Initialize();
        yield return null;
        // Creating the world comes last, when Initialize has already been called on the tables.
        GM.CreateWorld(GAME_TYPE.COSTUME);
    }
}
