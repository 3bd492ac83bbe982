namespace Engine;

public enum SenseState
{
    /// <summary>The computer has no such device.</summary>
    Missing,

    /// <summary>There is one, and it is off.</summary>
    Off,

    /// <summary>It begins, or the computer asks the player first.</summary>
    Starting,

    /// <summary>The computer doesn't let the game have it.</summary>
    Refused,

    On,
}

/// <summary>A device that perceives the player. The host has it on only while somebody in the game uses it; without a host there is none.</summary>
public abstract class Sense
{
    private readonly HashSet<object> _users = [];

    /// <summary>Told by the host, or by a test in its place.</summary>
    public SenseState State { get; set; }

    /// <summary>The player's own word. Without it the device stays off, whoever would like to use it.</summary>
    public bool IsAllowed { get; set; }

    public bool IsUsed => IsAllowed && IsWanted;

    /// <summary>Somebody would like to perceive the player, whatever he says.</summary>
    public bool IsWanted => _users.Count > 0;

    /// <summary>It perceives until the same caller lets go.</summary>
    public void Use(object caller) => _users.Add(caller);
    public void LetGo(object caller) => _users.Remove(caller);
}
