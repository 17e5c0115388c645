namespace Quellmoor.Game;

/// <summary>The very first scene: it makes the program ready to speak and to report, and goes on at once.</summary>
public sealed class IntroSceneManager : BaseSceneManager
{
    protected override void OnCreated()
    {
        base.OnCreated();
        Sprites.Prepare("title_sky", "title_land", "title_clouds", "title_logo");   // the first that a player sees
        LogManager.Instance.InitializeLog();
        SceneController.SetSceneType(SceneController.SCENE_TYPE.IntroScene);
        SoundManager.Instance.EffectVolume = GameOptionUtil.EffectSoundVolume;
        SoundManager.Instance.BGVolume = GameOptionUtil.BGMVolume;
        SceneController.LoadScene(SceneController.SCENE_TYPE.TitleScene);
    }
}
