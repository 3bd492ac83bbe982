using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A scene graph node with a transform, components and children. Coordinates are left-handed with Y up; forward is +Z.</summary>
public class Node : IPart
{
    private readonly List<Node> _children = [];
    private readonly List<Component> _components = [];
    private Matrix4x4 _world;
    private bool _isWorldStale = true;

    public Node(string name = "", params ReadOnlySpan<IPart> parts)
    {
        Name = name;
        foreach (var part in parts)
            Add(part);
    }

    public string Name { get; set; }
    public Node? Parent { get; private set; }
    public IReadOnlyList<Node> Children => _children;
    public IReadOnlyList<Component> Components => _components;

    // allocation-free access for per-frame traversals, which must not modify the lists
    internal ReadOnlySpan<Node> ChildSpan => CollectionsMarshal.AsSpan(_children);
    internal ReadOnlySpan<Component> ComponentSpan => CollectionsMarshal.AsSpan(_components);

    public bool IsDestroyed { get; private set; }
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>The node's scene, or null until it is added to one.</summary>
    public Scene? Scene { get; private set; }

    /// <summary>An optional container for this node and its descendants. Set it before adding the node to a scene.</summary>
    public Container? Container { get; set; }
    public Container NearestContainer => Container ?? Parent?.NearestContainer ?? Scene!.Container;

    // Transform

    public Vector3 Position { get; set { field = value; Move(); } }
    public Quaternion Rotation { get; set { field = value; Move(); } } = Quaternion.Identity;
    public Vector3 Scale { get; set { field = value; Move(); } } = Vector3.One;

    /// <summary>Sets the rotation from Euler angles in degrees, applied in the order z, x, y.</summary>
    public Vector3 Angles
    {
        set => Rotation = Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(value.Y), float.DegreesToRadians(value.X), float.DegreesToRadians(value.Z));
    }

    public Matrix4x4 World
    {
        get
        {
            if (_isWorldStale)
            {
                _world = Parent is null ? Local : Local * Parent.World;
                _isWorldStale = false;
            }
            return _world;
        }
    }

    public Vector3 WorldPosition
    {
        get => World.Translation;
        set => Position = Parent is not null && Matrix4x4.Invert(Parent.World, out var inverse) ? Vector3.Transform(value, inverse) - Origin : value;
    }

    public Quaternion WorldRotation
    {
        get => Parent is null ? Rotation : Parent.WorldRotation * Rotation;
        set => Rotation = Parent is null ? value : Quaternion.Inverse(Parent.WorldRotation) * value;
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, WorldRotation);

    private Matrix4x4 Local =>
        Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Position + Origin);

    /// <summary>The point in the parent's space that Position is relative to. UI nodes derive it from their anchors.</summary>
    protected virtual Vector3 Origin => Vector3.Zero;

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);
    public Vector3 ToLocal(Vector3 world) => Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(world, inverse) : world;

    protected virtual void Move()
    {
        if (_isWorldStale)
            return;
        _isWorldStale = true;
        foreach (var child in _children)
            child.Move();
    }

    // Active state

    public bool IsActive
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Refresh();
        }
    } = true;

    public bool IsActiveInTree => IsActive && !IsDestroyed && (Parent?.IsActiveInTree ?? true);

    /// <summary>The render layer, by which cameras filter nodes. Setting it also sets it on all descendants.</summary>
    public int Layer
    {
        get;
        set
        {
            field = value;
            foreach (var child in _children)
                child.Layer = value;
        }
    }

    // Hierarchy

    public void Add(IPart part)
    {
        if (part is Node node)
            Add(node);
        else
            Add((Component)part);
    }

    public T Add<T>(T part) where T : class, IPart
    {
        if (part is Node node)
            node.SetParent(this, keepWorldPose: false);
        else
            AddComponent((Component)(IPart)part);
        return part;
    }

    public void SetParent(Node parent, bool keepWorldPose = true)
    {
        var (place, rotation) = (WorldPosition, WorldRotation);
        Parent?._children.Remove(this);
        Parent = parent;
        parent._children.Add(this);
        _isWorldStale = false;
        Move();
        if (keepWorldPose)
            (WorldPosition, WorldRotation) = (place, rotation);

        if (parent.Scene is { } scene && Scene is null)
            scene.Enter(this);
        else
            Refresh();
    }

    /// <summary>The index among the parent's children. On a canvas, later siblings are drawn on top.</summary>
    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null)
                return;
            Parent._children.Remove(this);
            Parent._children.Insert(Math.Clamp(value, 0, Parent._children.Count), this);
        }
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found)
                return found;
        }
        return null;
    }

    public T? GetInParents<T>() where T : class => Get<T>() ?? Parent?.GetInParents<T>();

    /// <summary>Returns the components of a type on this node and its descendants, optionally including inactive nodes.</summary>
    public IEnumerable<T> GetInChildren<T>(bool withInactive = false) where T : class =>
        !withInactive && !IsActive ? [] : _components.OfType<T>().Concat(_children.SelectMany(child => child.GetInChildren<T>(withInactive)));

    public Node? Find(string name) => Name == name ? this : _children.Select(child => child.Find(name)).FirstOrDefault(found => found is not null);

    public void Destroy()
    {
        if (IsDestroyed)
            return;
        foreach (var child in _children.ToArray())
            child.Destroy();
        foreach (var component in _components.ToArray())
            component.Destroy();
        IsDestroyed = true;
        Parent?._children.Remove(this);
    }

    private void AddComponent(Component component)
    {
        component.Node = this;
        _components.Add(component);
        Scene?.Enter(component);
    }

    internal void Refresh()
    {
        foreach (var component in _components.ToArray())
            component.Refresh();
        foreach (var child in _children.ToArray())
            child.Refresh();
    }

    /// <summary>Assigns the scene to the whole subtree and collects its components in tree order.</summary>
    internal void AssignScene(Scene scene, List<Component> found)
    {
        Scene = scene;
        found.AddRange(_components);
        foreach (var child in _children)
            child.AssignScene(scene, found);
    }
}
