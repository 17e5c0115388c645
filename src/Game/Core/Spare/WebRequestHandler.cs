namespace Quellmoor.Game;

/// <summary>Lets only some requests run at a time.</summary>
public sealed class WebRequestHandler
{
    private const int REQUEST_COUNT = 5;

    private readonly List<WebRequest> _webRequests = [];

    /// <summary>How many more may begin.</summary>
    public int GetPoolCount() => REQUEST_COUNT - _webRequests.Count;

    /// <summary>None while all places are taken: ask again in the next frame.</summary>
    public WebRequest? SpawnRequestTexture(string url) => Spawn(WebRequest.GetPicture, url);

    public WebRequest? SpawnRequest(string url) => Spawn(WebRequest.Get, url);

    public void DeSpawn(WebRequest webRequest)
    {
        _webRequests.Remove(webRequest);
        webRequest.Dispose();
    }

    private WebRequest? Spawn(Func<string, WebRequest> make, string url)
    {
        if (GetPoolCount() == 0)
            return null;
        var request = make(url);
        _webRequests.Add(request);
        return request;
    }
}
