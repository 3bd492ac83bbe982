using System.Numerics;
using Nubbix.Game.Services.GardenTools;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>The watering can. While pouring it tilts, holds its nozzle above the pointer and keeps its body towards the screen's centre.</summary>
public sealed class WateringCanToolView(Model model, Vector3 home, ParticleSystem water) : GardenToolView(GardenToolType.WateringCan, model, home, Pour, water, Size)
{
    private const float Size = 0.75f, Lean = 25, TurnSpeed = 5;

    /// <summary>Angle in degrees by which the selected can turns its spout to the back, as it is too long to grow between the other tools.</summary>
    private const float SelectedTurn = 60;

    /// <summary>Offset from the pointer to the nozzle while pouring, in world units.</summary>
    private static readonly Vector3 AboveFinger = new(0, 2, 0);

    private static readonly AnimationClip<ToolMove> Pour = new("Pour", 0.2f, (pose, t) => pose[ToolMove.Tilt] = Lean * Ramp(t, 0, 0.2f)) { Stays = true, FadeIn = 0 };

    private readonly AudioSource _sound = new() { Sound = "sounds/garden/pour", Loop = true };
    private Node _rose = null!;
    private float _turn, _backTurn;
    private float _reach;

    public bool IsPouring { get; private set; }

    public void SetPouring(bool isPouring)
    {
        if (isPouring == IsPouring)
            return;
        IsPouring = isPouring;
        Puppet.Animator.SetTrigger(isPouring ? "Pour" : "Rest");
        if (isPouring)
        {
            _sound.Play();
        }
        else
        {
            Flow.Stop();
            _sound.Stop();
        }
    }

    public override void PutBack()
    {
        SetPouring(false);
        base.PutBack();
    }

    protected override void OnWake()
    {
        base.OnWake();
        Node.Add(_sound);
        _rose = Puppet.Figure.Find("Rose")!;
    }

    protected override void OnLateUpdate()
    {
        var step = Clock.Delta * TurnSpeed;
        _reach = Math.Clamp(_reach + (IsPouring ? step : -step), 0, 1);
        // flip the can so that its spout always points away from the screen's centre
        _turn = Math.Clamp(_turn + (IsPouring && Node.Position.X < 0 ? step : -step), 0, 1);
        _backTurn = Math.Clamp(_backTurn + (IsSelected ? step : -step), 0, 1);
        Grip.Angles = new Vector3(0, 180 * _turn + SelectedTurn * _backTurn, 0);
        Grip.Position = Vector3.Zero;
        var rose = Node.ToLocal(_rose.WorldPosition);
        Grip.Position = (AboveFinger + Vector3.UnitY - rose) * _reach;
        Flow.Node.Position = rose + Grip.Position;
        // start the water only when the nozzle is in position
        if (IsPouring && _reach >= 1 && !Flow.IsPlaying)
            Flow.Play();
    }
}
