namespace Quellmoor.Content;

/// <summary>Pages with all pictures as they were built, for looking.</summary>
public static class Sheets
{
    public static void Write(string content, string folder)
    {
    }
}
