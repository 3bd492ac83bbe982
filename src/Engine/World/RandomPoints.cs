using System.Numerics;

namespace Engine;

public static class RandomPoints
{
    /// <summary>Returns a random point inside a sphere with radius 1.</summary>
    public static Vector3 NextInUnitSphere(this Random random)
    {
        while (true)
        {
            var point = new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) * 2 - Vector3.One;
            if (point.LengthSquared() <= 1)
                return point;
        }
    }
}
