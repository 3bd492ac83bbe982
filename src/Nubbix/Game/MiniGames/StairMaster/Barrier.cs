using System.Numerics;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>An obstacle on a stair: rubbish or crystals. Landing on it loses the round.</summary>
public sealed class Barrier(string model, StairsEnvironment environment) : Component
{
    private static readonly string[] Trash = ["can", "core", "bone", "boot"], Peaks = ["peak", "peaks"];

    private const float FlightTime = 0.5f;

    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Tweens _tweens = null!;

    public static string[] Models(bool arePeaks) => [.. arePeaks ? Peaks : Trash];

    /// <summary>Flings the barrier off the stair during a combo (a streak of collected stars).</summary>
    public void Destroy()
    {
        _tweens.Spin(Node, 540, FlightTime).Ease(Ease.Linear).Follow(Scene.TimeScale);
        _tweens.Jump(Node, Node.Position + new Vector3(Node.Position.X < 0 ? -2.5f : 2.5f, -0.5f, -0.5f), 2, FlightTime).Follow(Scene.TimeScale);
        _tweens.ScaleTo(Node, 0, FlightTime).Ease(Ease.InQuad).Follow(Scene.TimeScale);
    }

    protected override void OnWake()
    {
        var thing = Node.Add(_content.Load<Model>($"models/stairs/{model}").Build("Trash"));
        thing.Angles = new Vector3(0, 195, 0);
        if (Peaks.Contains(model))
            thing.GetInChildren<MeshRenderer>().First().Material = environment.PeakMaterial;
    }
}
