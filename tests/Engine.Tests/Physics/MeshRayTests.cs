using System.Numerics;

namespace Engine.Tests.Physics;

public class MeshRayTests
{
    /// <summary>Builds a unit sphere mesh with the given number of rings.</summary>
    private static Mesh Ball(int rings)
    {
        var (positions, indices) = (new List<Vector3>(), new List<int>());
        for (var ring = 0; ring <= rings; ring++)
        {
            for (var step = 0; step <= rings * 2; step++)
            {
                var (height, turn) = (MathF.PI * ring / rings, MathF.PI * step / rings);
                positions.Add(new Vector3(MathF.Sin(height) * MathF.Cos(turn), MathF.Cos(height), MathF.Sin(height) * MathF.Sin(turn)));
            }
        }
        for (var ring = 0; ring < rings; ring++)
        {
            for (var step = 0; step < rings * 2; step++)
            {
                var (a, b) = (ring * (rings * 2 + 1) + step, (ring + 1) * (rings * 2 + 1) + step);
                indices.AddRange([a, a + 1, b, a + 1, b + 1, b]);
            }
        }
        return new Mesh { Positions = [.. positions], Normals = [.. positions], Indices = [.. indices] };
    }

    [Fact]
    public void A_transformed_mesh_is_hit_on_its_front_also_right_after_it_deforms()
    {
        var ball = Ball(20);
        var node = new Node("Ball") { Position = new Vector3(0, 0, 5), Scale = new Vector3(2, 1, 2) };
        var ray = new Ray(new Vector3(0.3f, 0.2f, -10), Vector3.UnitZ);

        var hit = MeshRay.Cast(ray, ball, node)!.Value;
        Assert.Equal(3.05f, hit.Point.Z, 0.05f);
        Assert.Equal(13.05f, hit.Distance, 0.05f);
        Assert.True(Vector3.Distance(hit.Normal, new Vector3(0.14f, 0.38f, -0.91f)) < 0.1f, $"{hit.Normal}");
        var corners = Enumerable.Range(0, 3).Select(i => ball.Positions[ball.Indices[hit.Triangle * 3 + i]]).ToArray();
        var point = corners[0] * hit.Barycentrics.X + corners[1] * hit.Barycentrics.Y + corners[2] * hit.Barycentrics.Z;
        Assert.True(Vector3.Distance(hit.Point, node.ToWorld(point)) < 1e-4f);

        for (var i = 0; i < ball.Positions.Length; i++)
            ball.Positions[i] *= 0.5f;
        Assert.Equal(4.05f, MeshRay.Cast(ray, ball, node)!.Value.Point.Z, 0.1f);

        Assert.Null(MeshRay.Cast(ray with { Direction = -Vector3.UnitZ }, ball, node));
        Assert.Null(MeshRay.Cast(new Ray(node.Position, Vector3.UnitZ), ball, node));
    }

    private static readonly Mesh TwoSheets = new()
    {
        // two squares facing -z, at z = 1 and z = 2
        Positions = [new(0, 0, 1), new(0, 1, 1), new(1, 1, 1), new(1, 0, 1), new(0, 0, 2), new(0, 1, 2), new(1, 1, 2), new(1, 0, 2)],
        Normals = new Vector3[8],
        Indices = [4, 5, 6, 4, 6, 7, 0, 1, 2, 0, 2, 3],
    };

    [Theory]
    [InlineData(0.2f, 0.7f, 2)]
    [InlineData(0.7f, 0.2f, 3)]
    [InlineData(1.2f, 0.2f, null)]
    [InlineData(-0.1f, 0.2f, null)]
    public void The_nearest_front_side_is_hit(float x, float y, int? triangle)
    {
        var hit = MeshRay.Cast(new Ray(new Vector3(x, y, -1), Vector3.UnitZ), TwoSheets);
        Assert.Equal(triangle, hit?.Triangle);
        if (triangle is not null)
            Assert.Equal(new Vector3(x, y, 1), hit!.Value.Point);
    }

    [Fact]
    public void Back_faces_are_not_hit() => Assert.Null(MeshRay.Cast(new Ray(new Vector3(0.5f, 0.4f, 3), -Vector3.UnitZ), TwoSheets));
}
