namespace Quellmoor.Game;

/// <summary>The languages of the game; as a stored choice, MAX means that nobody has chosen yet.</summary>
public enum LANGUAGE_TYPE
{
    KR, EN, CNS, CNT, JP, ID, VN, PH, MAX,
}
