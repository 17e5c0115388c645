/*
 * Finds pictures in memory or fetches them from the web, and reports through a callback.
 * FindPicture chooses the address, FindPictureByForce answers at once from memory or starts Load,
 * and Load stores what it fetched through AddPicture before it calls back. The address is also the
 * key, so a thumbnail and its full picture are separate entries. The player's own picture enters
 * only through AddPicture with isMine, and lies outside the limit.
 */
using System.Collections;

namespace Quellmoor.Game;

/// <summary>Keeps pictures of players by address, as many as fit: the oldest makes room. The player's own has a place of its own.</summary>
public sealed class PictureManager : MonoSingleton<PictureManager>
{
    /// <summary>Gets the picture, or false and what stands in for it.</summary>
    public delegate void OnPictureLoadComplete(bool success, Texture? texture);

    private const int MAX_PICTURE_COUNT = 30;
    private const int AdditionsBetweenCleanings = 30;
    private const string _thumbnailSign = "_s";
    private const string _originSign = "_b";

    private readonly OrderedDictionary<string, Texture> _pictures = [];
    private readonly WebRequestHandler _webRequestHandler = new();
    private IReadOnlyList<Texture> _emptyTextures = [];
    private Texture? _picture;
    private string _myKey = "";
    private int _refreshCount;

    /// <summary>
    /// Puts the sign before the last dot: "face.png" becomes "face_s.png". Without a dot after the
    /// first character the result is empty.
    /// </summary>
    public static string ConvertThumbnailImageURL(string imageURL) => Mark(imageURL, _thumbnailSign);

    public static string ConvertOriginImageURL(string imageURL) => Mark(imageURL, _originSign);

    public void AddPicture(string key, Texture texture, bool isMine)
    {
        if (isMine)
        {
            _myKey = key;
            _picture = texture;
            return;
        }
        // The entry at 0 is the one added first. Looking a picture up does not move it, so age
        // decides, not use.
        if (_pictures.Count > MAX_PICTURE_COUNT)
            _pictures.RemoveAt(0);
        // A known key keeps its old texture and does not count; only every thirtieth real addition
        // goes on to the cleaning.
        if (!_pictures.TryAdd(key, texture) || ++_refreshCount < AdditionsBetweenCleanings)
            return;
        _refreshCount = 0;
        Resources.UnloadUnused();
    }

    /// <summary>
    /// With isMine the player's picture is returned whatever the key is; FindPictureByForce, in
    /// contrast, also wants the key to match.
    /// </summary>
    public Texture? FindPictureByCached(string key, bool isMine, GENDER_TYPE gender) =>
        isMine && _picture is not null ? _picture : _pictures.GetValueOrDefault(key) ?? GetEmptyTexture(gender);

    /// <summary>Stands in for a picture that cannot be had.</summary>
    public Texture? GetEmptyTexture(GENDER_TYPE type) => _emptyTextures.ElementAtOrDefault((int)type);

    public void SetEmptyPicture(IReadOnlyList<Texture> textures) => _emptyTextures = textures;

    public void FindPicture(string key, bool isMine, OnPictureLoadComplete completeEvent, GENDER_TYPE gender, bool thumbnail) =>
        FindPictureByForce(thumbnail ? ConvertThumbnailImageURL(key) : key, isMine, completeEvent, gender);

    public void FindPictureByForce(string key, bool isMine, OnPictureLoadComplete completeEvent, GENDER_TYPE sex)
    {
        // For an empty key or a known picture the callback runs before this method returns;
        // otherwise it runs later, when Load ends. Callers must be ready for both.
        if (key.Length == 0)
            completeEvent(false, GetEmptyTexture(sex));
        else if ((isMine ? _myKey == key ? _picture : null : _pictures.GetValueOrDefault(key)) is { } known)
            completeEvent(true, known);
        else
            StartRoutine(Load(key, completeEvent));
    }

    /// <summary>Fetches it unless it is there.</summary>
    public IEnumerator LoadedPicture(string url, bool isMine)
    {
        // Load gets no callback here: the caller waits for this routine, then asks
        // FindPictureByCached.
        if (url.Length > 0 && !(isMine ? _picture is not null : _pictures.ContainsKey(url)))
            yield return StartRoutine(Load(url, null));
    }

    /// <summary>
    /// Only forgets the texture and does not destroy it; that is left to the caller.
    /// </summary>
    public void RemovePicture(string key) => _pictures.Remove(key);

    /// <summary>
    /// The player's own picture and its key stay.
    /// </summary>
    public void Clear() => _pictures.Clear();

    private IEnumerator Load(string url, OnPictureLoadComplete? completeEvent)
    {
        WebRequest? request;
        // While the handler gives no request, this waits a frame and asks again.
        while ((request = _webRequestHandler.SpawnRequestTexture(url)) is null)
            yield return null;
        yield return request.Send();
        // The picture is taken out before the request goes back to the handler.
        var texture = request.Picture;
        _webRequestHandler.DeSpawn(request);
        if (texture is not null)
            AddPicture(url, texture, isMine: false);
        completeEvent?.Invoke(texture is not null, texture ?? GetEmptyTexture(GENDER_TYPE.FEMALE));
    }

    /// <summary>The same picture in another size stands beside it under a marked name.</summary>
    private static string Mark(string imageURL, string sign) =>
        imageURL.Length == 0 ? imageURL : imageURL.LastIndexOf('.') is var dot and > 0 ? imageURL.Insert(dot, sign) : "";
}
