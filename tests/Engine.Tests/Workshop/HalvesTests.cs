using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Engine.Tests.Workshop;

public class HalvesTests
{
    [Fact]
    public void Halving_gives_two_closed_meshes_with_the_inside_colour_on_the_cut()
    {
        var (peel, leaf, inside) = (Colour(0xFF0000), Colour(0x00FF00), Colour(0xFFFF00));
        var fruit = new global::Workshop.Clay.Model(new Part("Fruit", new Lump(Ball(default, 1, peel), 0.1f) { Inside = inside }, new Lump(Ball(At(0.5f, 1.2f, 0), 0.2f, leaf), 0.05f)));

        foreach (var side in new[] { -1, 1 })
        {
            var skin = fruit.Half(side).Meshes().Single();
            Assert.True(global::Workshop.Clay.Mesh.IsClosed(skin.Triangles));
            Assert.All(skin.Positions, place => Assert.InRange(place.X * side, -0.01f, 1.01f));
            Assert.Equal(side > 0, skin.Colours.Contains(leaf));
            var cut = skin.Positions.Zip(skin.Colours).Where(vertex => vertex.First.X * side < 0.005f && vertex.First.Length() < 0.9f).ToList();
            Assert.True(cut.Count > 100);
            Assert.All(cut, vertex => Assert.True(Vector4.Distance(vertex.Second, inside) < 0.01f, $"{vertex}"));
        }
    }
}
