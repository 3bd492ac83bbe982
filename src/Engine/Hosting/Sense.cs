namespace Engine;

public enum SenseState
{
    /// <summary>The computer has no such device.</summary>
    Missing,

    /// <summary>The device exists and is off.</summary>
    Off,

    /// <summary>The device is starting, or the system is asking the player for permission.</summary>
    Starting,

    /// <summary>The device doesn't open, usually because the system denied access.</summary>
    Refused,

    On,
}

/// <summary>Base class of the microphone and the webcam. The host turns the device on only while it is allowed and in use. The state is Missing until a host sets it.</summary>
public abstract class Sense
{
    private readonly HashSet<object> _users = [];

    /// <summary>The device's state, set by the host or by a test.</summary>
    public SenseState State { get; set; }

    /// <summary>The player's consent. Without it the device stays off.</summary>
    public bool IsAllowed { get; set; }

    public bool IsUsed => IsAllowed && IsWanted;

    /// <summary>True while any caller has requested the device, with or without consent.</summary>
    public bool IsWanted => _users.Count > 0;

    /// <summary>Requests the device until <see cref="Release"/> is called with the same caller.</summary>
    public void Use(object caller) => _users.Add(caller);
    public void Release(object caller) => _users.Remove(caller);
}
