/*
 * Scans the guids of the story's cast, which leaves out the heroine.
 */
namespace Quellmoor.Game;

public sealed partial class StoryManager
{
    public bool IsStoryChar(uint guid) => _storyCharGuids.ContainsValue(guid);
}
