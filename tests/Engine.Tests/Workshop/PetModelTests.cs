using System.Numerics;
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;
using Workshop.Models.Creature;

namespace Engine.Tests.Workshop;

/// <summary>Checks the properties of the pet's mesh and morph targets that the soft body and the animation clips rely on.</summary>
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
    public void The_body_is_one_closed_mesh_of_evenly_sized_triangles()
    {
        Assert.InRange(_places.Length, 6000, 9000);
        Assert.Equal(_places.Length, _places.Distinct().Count());
        Assert.True(global::Workshop.Clay.Mesh.IsClosed(_corners));

        var edges = _corners.Select((corner, i) => Vector3.Distance(_places[corner], _places[_corners[i % 3 == 2 ? i - 2 : i + 1]])).Order().ToArray();
        Assert.True(edges[^1] < 3 * edges[edges.Length / 2], $"the longest edge is {edges[^1]:F2}");
        Assert.True(edges[edges.Length / 100] > edges[edges.Length / 2] / 3, $"one edge in a hundred is shorter than {edges[edges.Length / 100]:F3}");
        Assert.Single(ConnectedComponents());
    }

    [Fact]
    public void The_pet_stands_on_the_ground_and_has_the_expected_size()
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
            var offsets = _skin.GetMorphTargetAccessors(pose)["POSITION"].AsVector3Array().ToArray();
            Assert.True(offsets.Max(w => w.Length()) > 0.05f, $"{names[pose]} moves nothing");
            var tear = _corners.Select((corner, i) => (corner, next: _corners[i % 3 == 2 ? i - 2 : i + 1])).Max(e => Vector3.Distance(_places[e.corner] + offsets[e.corner], _places[e.next] + offsets[e.next]));
            Assert.True(tear < 1, $"{names[pose]} pulls neighbours {tear:F2} apart");
        }
    }

    /// <summary>Returns one vertex per connected component of the mesh (union-find).</summary>
    private IEnumerable<int> ConnectedComponents()
    {
        var parent = Enumerable.Range(0, _places.Length).ToArray();
        for (var i = 0; i < _corners.Length; i += 3)
            for (var side = 1; side < 3; side++)
                parent[Root(_corners[i])] = Root(_corners[i + side]);
        return parent.Select(Root).Distinct();

        int Root(int vertex)
        {
            while (parent[vertex] != vertex)
                vertex = parent[vertex] = parent[parent[vertex]];
            return vertex;
        }
    }
}
