namespace Quellmoor.Game;

/// <summary>Lets only some requests run at a time.</summary>
public sealed class WebRequestHandler
{
    private const int REQUEST_COUNT = 5;

    private readonly List<WebRequest> _webRequests = [];
    private readonly List<string> _requests = [];

    /// <summary>How many more may begin.</summary>
    public int GetPoolCount() => REQUEST_COUNT - _webRequests.Count;

    /// <summary>The addresses that wait for a place.</summary>
    public IReadOnlyList<string> GetRequests() => _requests;

    public bool IsContainRequestQueue(string req) => _requests.Contains(req);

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
        {
            if (!IsContainRequestQueue(url))
                _requests.Add(url);
            return null;
        }
        _requests.Remove(url);
        var request = make(url);
        _webRequests.Add(request);
        return request;
    }
}
