namespace Quellmoor.Content;

/// <summary>A part of the content that is built and kept apart from the others.</summary>
/// <param name="Sources">The folders and files of the repository that decide what comes out.</param>
/// <param name="Build">Writes the files into a new folder, laid out as in the whole content.</param>
public sealed record Part(string Name, string[] Sources, Action<string> Build);
