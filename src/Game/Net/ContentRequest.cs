using System.Collections;

namespace Quellmoor.Game;

/// <summary>
/// Asks the content server for a file. The one that the client brings along may end meanwhile and come back elsewhere: then that one is asked.
/// </summary>
public static class ContentRequest
{
    private static readonly Wait untilItsEndIsKnown = Wait.Seconds(1);

    /// <param name="ask">Makes the request to the server as it can be found now.</param>
    /// <param name="answered">Hears what came of it.</param>
    public static IEnumerator Send(Func<WebRequest> ask, Action<WebRequest> answered)
    {
        while (true)
        {
            while (SystemEnvironment.Instance?.ContentServer is null)
                yield return null;
            var asked = SystemEnvironment.Instance.ContentServer;
            using var request = ask();
            yield return request.Send();
            if (request.Error is not null)
                yield return untilItsEndIsKnown;
            if (request.Error is not null && asked != SystemEnvironment.Instance?.ContentServer)
                continue;
            answered(request);
            yield break;
        }
    }
}
