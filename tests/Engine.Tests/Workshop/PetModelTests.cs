using System.Numerics;
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;
using Workshop.Models.Creature;

namespace Engine.Tests.Workshop;

/// <summary>The soft body simulates this mesh and the clips mix these poses, so both lean on what is held here.</summary>
public sealed class PetModelTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly ModelRoot _pet;
    private readonly MeshPrimitive _skin;
    private readonly Vector3[] _places;
    private readonly int[] _corners;

    public PetModelTests()
    {
        var file = Path.Combine(_folder.Path, "pet.glb");
        Pet.Recipe.Bake(file);
        _pet = ModelRoot.Load(file);
        _skin = _pet.LogicalNodes.Single(n => n.Name == "Body").Mesh.Primitives.Single();
        _places = [.. _skin.GetVertexAccessor("POSITION").AsVector3Array()];
        _corners = [.. _skin.GetIndexAccessor().AsIndicesArray().Select(i => (int)i)];
    }

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void The_body_is_one_closed_skin_of_even_triangles()
    {
        Assert.InRange(_places.Length, 6000, 9000);
        Assert.Equal(_places.Length, _places.Distinct().Count());
        Assert.True(global::Workshop.Clay.Mesh.IsClosed(_corners));

        var edges = _corners.Select((corner, i) => Vector3.Distance(_places[corner], _places[_corners[i % 3 == 2 ? i - 2 : i + 1]])).Order().ToArray();
        Assert.True(edges[^1] < 3 * edges[edges.Length / 2], $"the longest edge is {edges[^1]:F2}");
        Assert.True(edges[edges.Length / 100] > edges[edges.Length / 2] / 3, $"one edge in a hundred is shorter than {edges[edges.Length / 100]:F3}");
        Assert.Single(Skins());
    }

    [Fact]
    public void It_stands_on_the_ground_and_fills_its_place_in_the_picture()
    {
        Assert.Equal(0, _places.Min(p => p.Y), 0.03f);
        Assert.InRange(_places.Max(p => p.Y), 6, 6.6f);
        Assert.InRange(_places.Max(p => p.X) - _places.Min(p => p.X), 6, 7);
    }

    [Fact]
    public void Every_pose_moves_the_skin_smoothly()
    {
        var names = ((JsonArray)_pet.LogicalMeshes.Single(m => m.Name == "Body").Extras!["targetNames"]!).Select(n => (string)n!).ToList();
        Assert.Equal(names.Count, _skin.MorphTargetsCount);
        Assert.Equal(names.Count, names.Distinct().Count());

        for (var pose = 0; pose < names.Count; pose++)
        {
            var ways = _skin.GetMorphTargetAccessors(pose)["POSITION"].AsVector3Array().ToArray();
            Assert.True(ways.Max(w => w.Length()) > 0.05f, $"{names[pose]} moves nothing");
            var tear = _corners.Select((corner, i) => (corner, next: _corners[i % 3 == 2 ? i - 2 : i + 1])).Max(e => Vector3.Distance(_places[e.corner] + ways[e.corner], _places[e.next] + ways[e.next]));
            Assert.True(tear < 1, $"{names[pose]} pulls neighbours {tear:F2} apart");
        }
    }

    /// <summary>Counts the pieces that hang together.</summary>
    private IEnumerable<int> Skins()
    {
        var leader = Enumerable.Range(0, _places.Length).ToArray();
        for (var i = 0; i < _corners.Length; i += 3)
            for (var side = 1; side < 3; side++)
                leader[Leader(_corners[i])] = Leader(_corners[i + side]);
        return leader.Select(Leader).Distinct();

        int Leader(int vertex)
        {
            while (leader[vertex] != vertex)
                vertex = leader[vertex] = leader[leader[vertex]];
            return vertex;
        }
    }
}
