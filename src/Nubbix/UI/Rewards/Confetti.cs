using System.Numerics;

namespace Nubbix.UI.Rewards;

/// <summary>Confetti that falls at both sides of the screen, leaving the gift in the centre clear.</summary>
public sealed class Confetti : Component
{
    private const int Count = 46;
    private const float Width = 34;
    private const float Speed = 55;

    /// <summary>Half the width of the clear area above the pet's head, in UI units.</summary>
    private const float Middle = 235;
    private const float PetHeight = -170;

    private static readonly Color[] Colours = [.. new[] { "FF7062", "FFB03A", "46BEF0", "82CD5A", "9678F5", "FF8CC4", "FFFDF8" }.Select(Color.Hex)];

    private readonly ParticleSystem _particles = new() { PlaysOnStart = false, Capacity = Count };
    private readonly Particle[] _pieces = new Particle[Count];

    public static RectNode Template()
    {
        var confetti = new Confetti();
        return new RectNode("Confetti", confetti, confetti._particles, new ParticleImage { Picture = "pictures/gifts/snippet" });
    }

    protected override void OnUpdate()
    {
        var (time, height) = ((float)Clock.Time, Camera.Screen.Y + 2 * Width);
        for (var i = 0; i < Count; i++)
        {
            // all pieces share one fall speed, plus a sine wobble, to stay evenly spaced; with different speeds they would eventually line up
            var spread = i * 0.618f % 1;
            var y = height / 2 - (height * i / Count + Speed * time + 40 * MathF.Sin(time * 0.6f + 2 * i)) % height;
            var x = (spread * 2 - 1) * (Camera.Screen.X / 2) + 14 * MathF.Sin(time + i);
            var aside = Math.Clamp((y - PetHeight) / 120, 0, 1) * Middle;
            x = MathF.CopySign(aside + MathF.Abs(x) * (1 - aside / (Camera.Screen.X / 2)), x);
            var turn = time * (1 + spread) + i * 2;
            _pieces[i] = new Particle(new Vector3(x, y, 0), new Vector3(Width * (0.35f + 0.65f * MathF.Abs(MathF.Cos(turn)))),
                new Vector3(0, 0, i * 47 + 40 * MathF.Sin(time * 0.7f + i)), Colours[i % Colours.Length].Shade(0.25f * MathF.Sin(turn)), 1);
        }
        _particles.Set(_pieces);
    }
}
