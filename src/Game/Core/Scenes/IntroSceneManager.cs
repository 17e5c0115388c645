namespace Quellmoor.Game;

/// <summary>The very first scene: it makes the program ready to speak and to report, and goes on at once.</summary>
public sealed class IntroSceneManager : BaseSceneManager
{
    protected override void OnCreated()
    {
        base.OnCreated();
        // The first that a player sees.
        Panorama.Prepare("title_land", "title_clouds", "title_sky");
        Sprites.Prepare("title_logo", "title_frame");
        LogManager.Instance.InitializeLog();
        SceneController.SetSceneType(SceneController.SCENE_TYPE.IntroScene);
        SoundManager.Instance.EffectVolume = GameOptionUtil.EffectSoundVolume;
        SoundManager.Instance.BGVolume = GameOptionUtil.BGMVolume;
        SceneController.LoadScene(SceneController.SCENE_TYPE.TitleScene);
    }
}
