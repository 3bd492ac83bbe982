using System.Numerics;
using static Workshop.Clay.Shapes;

namespace Workshop.Pictures.Kit;

/// <summary>The colours that the pet is born with, where its model only says which of them to take.</summary>
internal static class PetSkin
{
    public static Vector3 Colour(Vector4 mask)
    {
        var colour = Vector3.Lerp(Clay(0x45B8F2), Clay(0xFFF1DC), Share(mask.X));
        colour = Vector3.Lerp(colour, Clay(0xFF9A7A), Share(mask.Y));
        colour = Vector3.Lerp(colour, Clay(0xFF8FA0), Share(mask.Z));
        return Vector3.Lerp(Clay(0x7A1F45), colour, Share(mask.W));
    }

    private static float Share(float mask) => Ramp(0.38f, 0.62f, mask);

    private static Vector3 Clay(uint rgb) => new Vector3(rgb >> 16 & 255, rgb >> 8 & 255, rgb & 255) / 255;
}
