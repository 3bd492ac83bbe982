using System.Numerics;

namespace Nubbix.Game.Vivarok.Properties.Visualizers;

public enum DirtType { Candy, ChewingGum, Chocolate, Donut, Marmalade, Chips, Lolipop, Money, Oreo, Paper, Sock }

/// <summary>A piece of dirt that sticks to the pet until it is pulled off.</summary>
public sealed class Dirt(DirtType dirtType) : Component
{
    private const float Gravity = -25;
    private const float GoneAfter = 3;

    private float? _fall;

    public DirtType DirtType => dirtType;
    public Node MeshTransform => Node.Children[0];
    public bool IsAttached { get; private set; } = true;
    public bool IsInteractable { get; private set; } = true;

    /// <summary>Detaches the dirt from the skin, keeping its world position.</summary>
    public void Detach()
    {
        IsAttached = false;
        Node.SetParent(Scene.Root);
    }

    /// <summary>Starts the dirt's fall.</summary>
    public void DetachTweezer() => _fall = 0;

    public void MoveTo(Vector3 position) => Node.WorldPosition = position;

    public void Disable()
    {
        IsInteractable = false;
        Waits.Forget(Vanish());
    }

    protected override void OnFixedUpdate()
    {
        if (_fall is not { } speed)
            return;
        _fall = speed + Gravity * Clock.FixedStep;
        Node.WorldPosition += new Vector3(0, speed * Clock.FixedStep, 0);
    }

    private async Task Vanish()
    {
        await Waits.Delay(GoneAfter);
        Node.Destroy();
    }
}
