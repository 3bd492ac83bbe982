using System.Numerics;
using static Workshop.Clay.Shapes;

namespace Workshop.Models;

/// <summary>The shared colours of all models. A small palette keeps the style consistent.</summary>
public static class Palette
{
    public static readonly Vector4 White = Colour(0xFFFDF8), Cream = Colour(0xFFF1DC), Ink = Colour(0x2B2350);
    public static readonly Vector4 Coral = Colour(0xFF7F6E), Rose = Colour(0xFF9FB0), Pink = Colour(0xFF8CC4), Red = Colour(0xEE3F3A);
    public static readonly Vector4 Orange = Colour(0xFF9A3D), Honey = Colour(0xFFC04A), Lemon = Colour(0xFFD95E);
    public static readonly Vector4 Leaf = Colour(0x6CC24A), DeepLeaf = Colour(0x45A049), Mint = Colour(0x9BE3B4);
    public static readonly Vector4 Sky = Colour(0x8FD8FA), Blue = Colour(0x45B8F2), Violet = Colour(0xA58BF0);
    public static readonly Vector4 Wood = Colour(0xE39A6B), Terracotta = Colour(0xDF7D50), Chocolate = Colour(0x6E3B24), Crust = Colour(0xDE9A4C), Dough = Colour(0xF6CF8E);
}
