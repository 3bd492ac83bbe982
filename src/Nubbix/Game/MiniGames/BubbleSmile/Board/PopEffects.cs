/*
 * Shows a pop by moving two shared particle systems to the bubble's place and firing a burst from
 * both. The scene adds Nodes to the board once, and later calls to Play reuse those systems.
 */
using System.Numerics;

namespace Nubbix.Game.MiniGames.BubbleSmile.Board;

/// <summary>Foam and star particles for a popped bubble. The whole board shares one particle system of each.</summary>
public sealed class PopEffects
{
    private readonly ParticleSystem _foam = new()
    {
        PlaysOnStart = false, Capacity = 256, Burst = 7,
        Life = (0.3f, 0.6f), Size = (12, 34), Speed = (100, 300), Cone = 180, Radius = 25, Drag = 3, Gravity = new Vector3(0, 150, 0), SizeOverLife = life => 1 - life * life,
    };

    private readonly ParticleSystem _stars = new()
    {
        PlaysOnStart = false, Burst = 1,
        Life = (0.5f, 0.8f), Size = (30, 50), Speed = (250, 500), Cone = 80, Angle = (-30, 30), Spin = (-200, 200), Gravity = new Vector3(0, -900, 0), SizeOverLife = life => Math.Min(1, 3 * (1 - life)),
    };

    /// <summary>
    /// Built on first access and then kept, so that repeated reads return the same nodes around the
    /// same two systems.
    /// </summary>
    public IReadOnlyList<RectNode> Nodes => field ??=
    [
        new("Foam", _foam, new ParticleImage { Picture = "pictures/bubbles/foam" }),
        new("Stars", _stars, new ParticleImage { Picture = "pictures/bubbles/star" }),
    ];

    public void Play(Vector2 place)
    {
        foreach (var particles in new[] { _foam, _stars })
        {
            // The emitter has to move before it fires, or the burst would start at the previous
            // bubble's place.
            particles.Rect.AnchoredPosition = place;
            particles.Play();
        }
    }
}
