using System.Numerics;

namespace Engine.Tests.Physics;

public class MeshRayTests
{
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
    public void A_ray_from_behind_passes() => Assert.Null(MeshRay.Cast(new Ray(new Vector3(0.5f, 0.4f, 3), -Vector3.UnitZ), TwoSheets));
}
