/*
 * Asks SoundManager for one track when the trigger passed to PlaySound equals the one set here.
 */
namespace Quellmoor.Game;

/// <summary>Starts the music of a place.</summary>
public sealed class UiBGMPlayer : Component
{
    /// <summary>When it is heard.</summary>
    public enum Trigger
    {
        START, ENABLE, DISABLE,
    }

    private int _bgmSoundIndx;
    /// <summary>
    /// Under this default the call from OnStarted is ignored, and each enabling asks for the track
    /// again.
    /// </summary>
    private Trigger _trigger = Trigger.ENABLE;

    public void PlaySound(Trigger trigger)
    {
        if (trigger == _trigger)
            SoundManager.Instance.PlayBGM(_bgmSoundIndx);
    }

    protected override void OnStarted() => PlaySound(Trigger.START);

    protected override void OnEnabled() => PlaySound(Trigger.ENABLE);
}
