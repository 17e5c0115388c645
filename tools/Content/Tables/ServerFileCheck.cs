/*
 * Parses the coupon and notice files with the parsers that `CouponRules` and `NoticeRules` bring,
 * and turns each failure into one line of text.
 */
using System.Text.Json;
using Quellmoor.Server;

namespace Quellmoor.Content;

/// <summary>Reads what authors write for the server as it does itself.</summary>
public static class ServerFileCheck
{
    public static IEnumerable<string> Run() => [.. Read(CouponRules.Codes), .. Read(NoticeRules.Board)];

    private static string[] Read<T>(AuthoredFile<T> file) where T : new()
    {
        var place = $"content/{ContentServer.Folder}/{file.Name}";
        try
        {
            file.Parse(File.ReadAllBytes(Repository.PathOf(place)));
            return [];
        }
        catch (Exception exception)
        {
            return [$"{place}:{1 + ((exception as JsonException)?.LineNumber ?? 0)}: {exception.Message}"];
        }
    }
}
