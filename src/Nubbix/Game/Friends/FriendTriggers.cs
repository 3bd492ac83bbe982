namespace Nubbix.Game.Friends;

/// <summary>What the games call out to a friend, and what it then does.</summary>
public static class FriendTriggers
{
    public static IReadOnlyList<Transition> Transitions { get; } =
    [
        new("Idle", "Halting", From: "Walk"),
        new("Idle", "Halting", From: "Run"),
        new("Idle", "WakingUp", From: "Sleeping"),
        new("Idle", null),
        new("Walk", "Walk"),
        new("Run", "Run"),
        new("Jump", "Jumping"),
        new("BoxOpenJump", "Jumping"),
        new("Leap", "Leap"),
        new("Land", "Landing"),
        new("Fall", "Fall"),
        new("JumpBeforeDead", "Teetering"),
        new("Respawn", "Appearing"),
        new("Dance", "Dance"),
        new("DanceAlt", "DanceAlt"),
        new("Happy", "CheeringInADance", From: "Dance"),
        new("Happy", "CheeringInADance", From: "DanceAlt"),
        new("Happy", "Cheering"),
        new("Surprised", "Startled"),
        new("Sleep", "FallingAsleep"),
        new("Collapse", "Collapsing"),
        new("SnakeDeath1", "Collapsing"),

        // what a movement that has ended leads to
        new("CheeringInADance", "Dance"),
        new("Teetering", "Fall"),
        new("FallingAsleep", "Sleeping"),
        new("Collapsing", "Beaten"),
    ];
}
