using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Engine.Tests.Workshop;

public sealed class CoarsenerTests
{
    private static readonly Vector4 White = new(1, 1, 1, 1), Ink = new(0, 0, 0, 1);

    /// <summary>A ball with a dark top, standing on a block.</summary>
    private static readonly Shape Thing = Ball(At(0, 1.2f, 0), 0.8f, White).Join(0.1f, Block(default, At(1.2f, 0.5f, 0.7f), 0.1f, White)).Paint((p, _) => p.Y > 1.5f ? Ink : White);

    [Fact]
    public void Coarse_meshes_are_closed_and_keep_shape_colour_and_poses()
    {
        var raised = new Pose("raised", p => p.X > 0.4f ? Vector3.UnitY : Vector3.Zero);
        var skin = Mesher.Mesh(Thing, new Vector3(0.05f));
        var fine = Errors(skin, skin.Triangles);

        var coarser = Coarsener.Coarsen(skin, [raised]);

        Assert.True(coarser.Count > 4);
        Assert.All(coarser.Where(coarse => coarse.Error < 0.1f), coarse =>
        {
            Assert.True(global::Workshop.Clay.Mesh.IsClosed(coarse.Triangles));
            var (place, colour, pose) = Errors(skin, coarse.Triangles);
            Assert.InRange(place, 0, fine.Place + 2 * coarse.Error);
            Assert.InRange(colour, 0, 0.05f);
            Assert.InRange(pose, 0, fine.Pose + coarse.Error);
        });

        // the largest distance of a triangle's centre from the true surface, and the area-weighted mean errors of colour and pose
        (float Place, float Colour, float Pose) Errors(global::Workshop.Clay.Mesh skin, int[] triangles)
        {
            var (place, colour, pose, whole) = (0f, 0f, 0f, 0f);
            foreach (var corners in triangles.Chunk(3))
            {
                var (a, b, c) = (skin.Positions[corners[0]], skin.Positions[corners[1]], skin.Positions[corners[2]]);
                var middle = (a + b + c) / 3;
                var real = Thing.At(middle);
                var area = Vector3.Cross(b - a, c - a).Length();
                place = Math.Max(place, Math.Abs(real.Distance));
                colour += area * Math.Abs(corners.Average(corner => skin.Colours[corner].X) - real.Colour.X);
                pose += area * Math.Abs(corners.Average(corner => raised.Offset(skin.Positions[corner]).Y) - raised.Offset(middle).Y);
                whole += area;
            }
            return (place, colour / whole, pose / whole);
        }
    }
}
