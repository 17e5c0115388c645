using System.Collections;
using System.Globalization;

namespace Quellmoor.Game;

/// <summary>
/// Shows pictures that the server names by address. Each has a numbered place on this device, so that it is fetched once; another
/// picture for the same place takes over.
/// </summary>
public sealed class PictureSaveManager : MonoSingleton<PictureSaveManager>
{
    private const string _saveFileData = "SaveFileData.txt";
    private const string _saveFileName = "SavePicture_";

    private readonly Dictionary<int, string> _pictureSaveDatas = [];
    private readonly Dictionary<int, (string Url, Texture Texture)> _cachedPictures = [];
    private readonly WebRequestHandler _webRequestHandler = new();

    /// <summary>The callback gets the picture, or false when there is none to be had.</summary>
    public void FindPicture(string key, int index, Action<bool, Texture?> completeEvent)
    {
        if (_cachedPictures.TryGetValue(index, out var cached) && cached.Url == key)
            completeEvent(true, cached.Texture);
        else
            StartRoutine(Load(key, index, completeEvent));
    }

    protected override void OnCreated()
    {
        var list = Path.Combine(Folders.Persistent, _saveFileData);
        if (!File.Exists(list))
            return;
        foreach (var pair in File.ReadLines(list).TakeWhile(static line => line.Length > 0).Chunk(2))
        {
            if (pair is [var url, var place] && int.TryParse(place, CultureInfo.InvariantCulture, out var index))
                _pictureSaveDatas[index] = url;
        }
    }

    private IEnumerator Load(string key, int index, Action<bool, Texture?> completeEvent)
    {
        Texture? texture = null;
        if (_pictureSaveDatas.GetValueOrDefault(index) == key && File.Exists(PathOf(index)))
        {
            using var saved = WebRequest.GetPicture("file:///" + PathOf(index));
            yield return saved.Send();
            texture = saved.Picture;
        }
        if (texture is null && key.StartsWith("http", StringComparison.OrdinalIgnoreCase))
        {
            WebRequest? fetched;
            while ((fetched = _webRequestHandler.SpawnRequestTexture(key)) is null)
                yield return null;
            yield return fetched.Send();
            texture = fetched.Picture;
            if (texture is not null)
                Save(key, index, fetched.Data);
            _webRequestHandler.DeSpawn(fetched);
        }
        if (texture is not null)
        {
            _cachedPictures.GetValueOrDefault(index).Texture?.Destroy();
            _cachedPictures[index] = (key, texture);
        }
        completeEvent(texture is not null, texture);
    }

    /// <summary>On a full disk the picture is shown all the same.</summary>
    private void Save(string key, int index, byte[] picture)
    {
        _pictureSaveDatas[index] = key;
        try
        {
            File.WriteAllBytes(PathOf(index), picture);
            File.WriteAllLines(
                Path.Combine(Folders.Persistent, _saveFileData),
                _pictureSaveDatas.SelectMany(static entry => (string[])[entry.Value, entry.Key.ToString(CultureInfo.InvariantCulture)]));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The picture {key} cannot be kept: {exception.Message}");
        }
    }

    private static string PathOf(int index) => Path.Combine(Folders.Persistent, $"{_saveFileName}{index}.png");
}
