using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Shows a model and applies an animator's pose to its parts, on the scene's time scale. A link maps a dial (one channel of the pose) to a part, and a part may
/// have several links. Links to missing parts are ignored, so related models can share one set of links.
/// </summary>
public sealed class Puppet<T>(Model model, Animator<T> animator) : Component where T : struct, Enum
{
    private readonly List<Part> _parts = [];
    private readonly List<(T Dial, float[] Weights, int Morph)> _morphs = [];

    /// <summary>Creates a puppet whose clips are triggered by their names.</summary>
    public Puppet(Model model, params IReadOnlyList<AnimationClip<T>> clips) : this(model, Animator<T>.Of(clips))
    {
    }

    public Node Figure { get; } = model.Build("Figure");
    public Animator<T> Animator => animator;

    /// <summary>Playback speed multiplier.</summary>
    public float Pace { get; set; } = 1;

    /// <summary>
    /// Links a dial to a part's transform: the offset, rotation (degrees about x, y and z) and scale are added to the part in proportion to the dial's value. The
    /// part "Figure" is the whole model.
    /// </summary>
    public Puppet<T> Link(T dial, string part, Vector3 offset = default, Vector3 rotation = default, Vector3 scale = default)
    {
        if (Figure.Find(part) is { } node)
            PartOf(node).Effects.Add(new Effect(dial, offset, rotation, scale));
        return this;
    }

    /// <summary>Links a dial to the weight of one of the part's morph targets, clamped to 0 to 1.</summary>
    public Puppet<T> Link(T dial, string part, string morph)
    {
        if (Figure.Find(part)?.Get<MeshRenderer>() is not { Mesh: { } mesh } renderer)
            return this;
        for (var i = 0; i < mesh.Morphs.Count; i++)
        {
            if (mesh.Morphs[i].Name == morph)
                _morphs.Add((dial, renderer.Weights, i));
        }
        return this;
    }

    protected override void OnWake()
    {
        Node.Add(Figure);
        Show(0);
    }

    protected override void OnUpdate() => Show(Clock.Delta * Scene.TimeScale.Effective * Pace);

    private void Show(float seconds)
    {
        animator.Update(seconds);
        foreach (var part in _parts)
            part.Show(animator.Pose);
        foreach (var (dial, weights, morph) in _morphs)
            weights[morph] = Math.Clamp(animator.Pose[dial], 0, 1);
    }

    private Part PartOf(Node node)
    {
        if (_parts.Find(part => part.Node == node) is not { } part)
            _parts.Add(part = new Part(node, node.Position, node.Rotation, node.Scale));
        return part;
    }

    private readonly record struct Effect(T Dial, Vector3 Offset, Vector3 Rotation, Vector3 Scale);

    /// <summary>An animated node, with its rest transform and the changes that the pose's channels (dials) make to it.</summary>
    private sealed record Part(Node Node, Vector3 Place, Quaternion Rotation, Vector3 Size)
    {
        public List<Effect> Effects { get; } = [];

        public void Show(Pose<T> pose)
        {
            var (place, rotation, size) = (Place, Vector3.Zero, Size);
            foreach (ref readonly var effect in CollectionsMarshal.AsSpan(Effects))
            {
                var value = pose[effect.Dial];
                place += value * effect.Offset;
                rotation += value * effect.Rotation;
                size += value * effect.Scale;
            }
            rotation = Vector3.DegreesToRadians(rotation);
            (Node.Position, Node.Rotation, Node.Scale) = (place, Quaternion.CreateFromYawPitchRoll(rotation.Y, rotation.X, rotation.Z) * Rotation, size);
        }
    }
}
