using System.Collections;
using System.Globalization;
using System.Text;

namespace Quellmoor.Game;

/// <summary>
/// Shows pictures that the server names by address. Each has a numbered place on this device, so that it is fetched once; another
/// picture for the same place takes over.
/// </summary>
public sealed class PictureSaveManager : MonoSingleton<PictureSaveManager>
{
    private const string _saveFileData = "SaveFileData.txt";
    private const string _saveFileName = "SavePicture_";

    private readonly OrderedDictionary<int, string> _pictureSaveDatas = [];
    private readonly Dictionary<int, (string Url, Texture Texture)> _cachedPictures = [];

    /// <summary>The callback gets the picture, or false when there is none to be had.</summary>
    public void FindPicture(string key, int index, Action<bool, Texture?> completeEvent)
    {
        if (_cachedPictures.TryGetValue(index, out var cached) && cached.Url == key)
            completeEvent(true, cached.Texture);
        else
            StartRoutine(Load(key, index, completeEvent));
    }

    /// <summary>Ends with the number of bytes behind an address; −1 when nobody knows it.</summary>
    public IEnumerator GetFileSize(string url)
    {
        using var request = WebRequest.Head(url);
        yield return request.Send();
        if (request.Error is not null)
            Log.Info($"Error While Getting Length: {request.Error}");
        yield return long.TryParse(request.Header("Content-Length"), CultureInfo.InvariantCulture, out var size) && request.Error is null ? size : -1;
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
            yield return PictureManager.Instance.LoadedPicture(key, isMine: false);
            texture = PictureManager.Instance.FindPictureByCached(key, isMine: false, GENDER_TYPE.MAX);
            if (texture is not null)
                Save(key, index, texture.ToPng());
        }
        if (texture is not null)
            Keep(key, index, texture);
        completeEvent(texture is not null, texture);
    }

    /// <summary>The one before goes, unless it is shown in another place too.</summary>
    private void Keep(string key, int index, Texture texture)
    {
        var (oldKey, old) = _cachedPictures.GetValueOrDefault(index);
        _cachedPictures[index] = (key, texture);
        if (old is null || _cachedPictures.Values.Any(cached => cached.Texture == old))
            return;
        PictureManager.Instance.RemovePicture(oldKey);
        old.Destroy();
    }

    /// <summary>On a full disk the picture is shown all the same.</summary>
    private void Save(string key, int index, byte[] picture)
    {
        _pictureSaveDatas.Remove(index);
        _pictureSaveDatas.Add(index, key);
        try
        {
            File.WriteAllBytes(PathOf(index), picture);
            File.WriteAllLines(
                Path.Combine(Folders.Persistent, _saveFileData),
                _pictureSaveDatas.SelectMany(static entry => (string[])[entry.Value, entry.Key.ToString(CultureInfo.InvariantCulture)]), Encoding.UTF8);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The picture {key} cannot be kept: {exception.Message}");
        }
    }

    private static string PathOf(int index) => Path.Combine(Folders.Persistent, $"{_saveFileName}{index}.png");
}
