using System.Numerics;
using Nubbix.Game.Services.GardenTools;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>The values that a tool's animation clips change.</summary>
public enum ToolMove { Tilt, Lift, Aside }

/// <summary>A garden tool, which stands on its shelf, follows the pointer or works in a pot.</summary>
public class GardenToolView(GardenToolType type, Model model, Vector3 home, AnimationClip<ToolMove> work, ParticleSystem flow, float size = 0.92f) : Component
{
    /// <summary>Height of the tool's centre in world units. It is dragged by this point.</summary>
    private const float Middle = 1;

    /// <summary>Size relative to the resting tool: while it is selected on the shelf, and while it is away.</summary>
    private const float SelectedScale = 1.5f, AwayScale = 1.2f;

    private const float ApproachTime = 0.15f, ReturnTime = 0.4f, ResizeTime = 0.25f;

    /// <summary>Seconds from the start of the work animation until the particles start.</summary>
    private const float FlowDelay = 0.2f;

    /// <summary>Clip that tips the tool over the soil and shakes it.</summary>
    public static readonly AnimationClip<ToolMove> Strew = new("Work", 0.95f, (pose, t) =>
    {
        var over = Hold(t, 0, 0.2f, 0.8f, 0.95f);
        (pose[ToolMove.Tilt], pose[ToolMove.Aside]) = (130 * over, 1.5f * over);
        pose[ToolMove.Lift] = 1.9f * over + 0.22f * Wave(t, 0.2f) * Hold(t, 0.2f, 0.3f, 0.7f, 0.8f);
    }) { FadeIn = 0 };

    /// <summary>Clip that digs into the soil twice.</summary>
    public static readonly AnimationClip<ToolMove> Dig = new("Work", 0.85f, (pose, t) =>
    {
        pose[ToolMove.Lift] = 1.4f * Hold(t, 0, 0.12f, 0.75f, 0.85f) - 1.3f * Swell(t, 0.4f) * Hold(t, 0.05f, 0.1f, 0.78f, 0.85f);
        pose[ToolMove.Tilt] = 32 * Wave(t, 0.4f) * Hold(t, 0, 0.1f, 0.75f, 0.85f);
    }) { FadeIn = 0 };

    [Inject] private readonly Tweens _tweens = null!;

    private float _scale = 1;

    public GardenToolType ToolType => type;

    /// <summary>True while the tool works in a pot.</summary>
    public bool IsBusy { get; private set; }

    /// <summary>True from the moment that the player drags the tool, or it starts to work in a pot, until it is back on the shelf.</summary>
    public bool IsAway { get; private set; }

    /// <summary>The tool's position on the shelf. It can be picked up there even while it is still moving back.</summary>
    public Vector3 Home => home;
    public Collider Place { get; } = new(Form.Box(new Vector3(2, 2.4f, 1), new Vector3(0, 1.1f, 0)));

    /// <summary>The gauge that shows how much is left, for a tool that can run out.</summary>
    public Node? Gauge { get; set; }

    protected Puppet<ToolMove> Puppet { get; } = new Puppet<ToolMove>(model, work)
        .Link(ToolMove.Tilt, "Figure", rotation: -Vector3.UnitZ).Link(ToolMove.Lift, "Figure", offset: Vector3.UnitY).Link(ToolMove.Aside, "Figure", offset: -Vector3.UnitX);

    protected Node Grip { get; private set; } = null!;

    /// <summary>True while the tool stands on the shelf at its selected size.</summary>
    protected bool IsSelected => _scale == SelectedScale;

    /// <summary>The particles that the tool emits.</summary>
    protected ParticleSystem Flow => flow;

    public void SetShown(bool isShown)
    {
        Node.IsActive = isShown;
        Gauge?.IsActive = isShown;
    }

    public void OnToolSelection() => Resize(SelectedScale);

    /// <summary>Moves the tool to the pointer's world position without smoothing.</summary>
    public void Follow(Vector3 finger)
    {
        IsAway = true;
        _tweens.Kill(Node);
        Node.Position = finger - new Vector3(0, Middle, 0);
        Resize(AwayScale);
    }

    public virtual void PutBack()
    {
        _tweens.Kill(Node);
        Resize(1);
        _tweens.MoveTo(Node, home, ReturnTime).Ease(Ease.OutCubic).OnDone(() => IsAway = false);
    }

    /// <summary>Moves to a pot and plays the work animation. The task ends before the tool is back on the shelf.</summary>
    public async Task Work(Vector3 place)
    {
        IsBusy = IsAway = true;
        _tweens.Kill(Node);
        Resize(AwayScale);
        await Waits.Await(_tweens.MoveTo(Node, place, ApproachTime).Ease(Ease.OutQuad).Ended);
        Puppet.Animator.SetTrigger(work.Name);
        await Waits.Delay(FlowDelay);
        flow.Play();
        await Waits.Delay(work.Length - FlowDelay);
        IsBusy = false;
        PutBack();
    }

    /// <summary>Shakes the tool to show that it is empty.</summary>
    public void Refuse()
    {
        _tweens.Complete(Node);
        _tweens.Shake(Node, 0.12f, 0.3f);
    }

    protected override void OnWake()
    {
        (Node.Position, Node.Scale) = (home, new Vector3(size));
        Grip = Node.Add(new Node("Grip", Puppet));
        Node.Add(new Node("Flow", flow) { Position = new Vector3(0, 0.5f, 0) });
        Node.Parent!.Add(new Node("Place", Place) { Position = home });
    }

    private void Resize(float scale)
    {
        if (scale == _scale)
            return;
        _scale = scale;
        _tweens.Kill(this);
        _tweens.To(this, () => Node.Scale.X, size * scale, ResizeTime, now => Node.Scale = new Vector3(now)).Ease(Ease.OutBack);
    }
}
