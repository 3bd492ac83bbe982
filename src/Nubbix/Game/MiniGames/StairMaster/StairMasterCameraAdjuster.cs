namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>Shifts the camera slightly towards the character's lane.</summary>
public sealed class StairMasterCameraAdjuster(StairMasterBallControllerProvider balls) : Component
{
    private const float Reach = 0.35f, FollowRate = 4;

    protected override void OnLateUpdate()
    {
        var goal = Stair.Middle + Math.Clamp(balls.Current.Node.WorldPosition.X - Stair.Middle, -Reach, Reach);
        var x = float.Lerp(Node.Position.X, goal, 1 - MathF.Exp(-FollowRate * Clock.Delta * Scene.TimeScale.Effective));
        Node.Position = Node.Position with { X = x };
    }
}
