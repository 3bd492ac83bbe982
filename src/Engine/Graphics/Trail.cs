using System.Numerics;

namespace Engine;

/// <summary>Draws a ribbon along the node's recent path. The ribbon faces the node's +Z, and narrows and fades with age.</summary>
public sealed class Trail : Component
{
    /// <summary>Maximum number of points: enough for a swipe across the screen in short steps.</summary>
    private const int Points = 80;

    private const float MinStep = 0.01f;

    private readonly Vector3[] _places = new Vector3[Points];
    private readonly double[] _times = new double[Points];
    private readonly MeshRenderer _ribbon = new() { CastsShadow = false, Mesh = NewRibbon() };
    private int _count;

    public float Width { get; set; } = 0.3f;

    /// <summary>Lifetime of a trail point in seconds.</summary>
    public float Memory { get; set; } = 0.25f;
    public Material Material { get; init; } = new(Shader.Sprite) { Blend = Blend.Transparent };

    /// <summary>Clears the trail. Call it after teleporting the node.</summary>
    public void Clear() => _count = 0;

    /// <summary>Adds the node's current position to the trail. Call it for intermediate positions within a frame.</summary>
    public void Pass()
    {
        var place = Node.WorldPosition;
        if (_count == 0 || Vector3.Distance(place, _places[0]) > MinStep)
            Remember(place);
    }

    protected override void OnWake()
    {
        _ribbon.Material = Material;
        Node.Add(_ribbon);
    }

    protected override void OnEnable() => Clear();
    protected override void OnDisable() => _ribbon.Enabled = false;

    protected override void OnLateUpdate()
    {
        Pass();
        while (_count > 1 && Clock.Time - _times[_count - 1] > Memory)
            _count--;
        _ribbon.Enabled = _count > 1;
        if (_ribbon.Enabled)
            Write(_ribbon.Mesh!);
    }

    private void Remember(Vector3 place)
    {
        _count = Math.Min(_count + 1, Points);
        Array.Copy(_places, 0, _places, 1, _count - 1);
        Array.Copy(_times, 0, _times, 1, _count - 1);
        (_places[0], _times[0]) = (place, Clock.Time);
    }

    private void Write(Mesh mesh)
    {
        var face = Node.Forward;
        Matrix4x4.Invert(Node.World, out var toLocal);
        for (var i = 0; i < Points; i++)
        {
            // unused vertices collapse onto the last point
            var at = Math.Min(i, _count - 1);
            var along = _places[Math.Max(at - 1, 0)] - _places[Math.Min(at + 1, _count - 1)];
            var left = 1 - Math.Clamp((float)(Clock.Time - _times[at]) / Memory, 0, 1);
            var side = Vector3.Normalize(Vector3.Cross(along, face)) * (Width / 2 * (at == 0 ? 0 : left));
            mesh.Positions[2 * i] = Vector3.Transform(_places[at] + side, toLocal);
            mesh.Positions[2 * i + 1] = Vector3.Transform(_places[at] - side, toLocal);
            mesh.Colors![2 * i] = mesh.Colors[2 * i + 1] = new Vector4(1, 1, 1, left);
        }
        mesh.Changed();
    }

    private static Mesh NewRibbon() => new()
    {
        Name = "Trail",
        Positions = new Vector3[2 * Points],
        Normals = [.. Enumerable.Repeat(Vector3.UnitZ, 2 * Points)],
        Colors = new Vector4[2 * Points],
        TextureCoordinates = [.. Enumerable.Range(0, 2 * Points).Select(i => new Vector2(i / 2 / (Points - 1f), i % 2))],
        Indices = [.. Enumerable.Range(0, Points - 1).SelectMany(i => new[] { 2 * i, 2 * i + 1, 2 * i + 2, 2 * i + 2, 2 * i + 1, 2 * i + 3 })],
    };
}
