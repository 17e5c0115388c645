namespace Quellmoor.Game;

/// <summary>Whether a mail was meant for one player or for all players of an account.</summary>
public enum MAIL_RECEIVE_TYPE
{
    PLAYER, USER,
}
