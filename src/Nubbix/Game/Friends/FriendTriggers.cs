namespace Nubbix.Game.Friends;

/// <summary>Maps the animator triggers that games set to a friend's clips.</summary>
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
        new("Happy", "CheeringInADance", From: "CheeringInADance"),
        new("Happy", "Cheering"),
        new("Surprised", "Startled"),
        new("Sleep", "FallingAsleep"),
        new("Collapse", "Collapsing"),
        new("SnakeDeath1", "Collapsing"),

        // clips that follow automatically when a clip ends
        new("CheeringInADance", "Dance"),
        new("Teetering", "Fall"),
        new("FallingAsleep", "Sleeping"),
        new("Collapsing", "Beaten"),
    ];
}
