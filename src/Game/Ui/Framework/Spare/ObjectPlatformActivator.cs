namespace Quellmoor.Game;

/// <summary>The systems that clients run on, as the server counts them.</summary>
public enum CLIENT_OS_TYPE
{
    IOS = 1,
    ANDROID = 2,
    WINDOWS = 3,
    UNKNOWN = 99,
}

/// <summary>Shows its object only on one kind of device.</summary>
public sealed class ObjectPlatformActivator : Component
{
    // Computers get what was made for the larger of the two shops.
    private const CLIENT_OS_TYPE Present = CLIENT_OS_TYPE.ANDROID;

    private CLIENT_OS_TYPE _platformType = CLIENT_OS_TYPE.UNKNOWN;

    protected override void OnStarted()
    {
        if (_platformType != CLIENT_OS_TYPE.UNKNOWN)
            Owner.SetActive(_platformType == Present);
    }
}

/// <summary>A picture that differs between the two shops.</summary>
public sealed class ImagePlatformSelecter : Component
{
    private Sprite? _spriteAndroid;
    private Sprite? _spriteIOS;

    protected override void OnStarted() => Owner.Get<Image>()?.Sprite = _spriteAndroid;
}
