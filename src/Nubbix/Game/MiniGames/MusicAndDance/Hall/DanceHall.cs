using System.Numerics;

namespace Nubbix.Game.MiniGames.MusicAndDance.Hall;

/// <summary>Builds the dance hall's scenery.</summary>
internal static class DanceHall
{
    public static Node Build(Container container, MusicAndDanceMusicPlayer music)
    {
        var (content, tweens, random) = (container.Resolve<Content>(), container.Resolve<Tweens>(), container.Resolve<Random>());
        var hall = new Node("Hall",
            new Node("Wall", new BackgroundGradient(random, tweens)) { Position = new Vector3(0, 0, -8.5f) },
            new Node("Dots", new MirrorDots(random)) { Position = new Vector3(0, 8, -7.6f) },
            Put("floor", default, 1, new TileLights(music)),
            Put("curtain", new Vector3(-6.6f, 15.5f, -6), 1),
            Put("speaker", new Vector3(-5, 0, -4.4f), 1.05f, new Loudspeaker(music, tweens)),
            Put("speaker", new Vector3(5, 0, -4.4f), 1.05f, new Loudspeaker(music, tweens)),
            Put("disco-ball", new Vector3(0, 12.2f, -3), 0.95f, new DiscoBall()));
        var curtain = Put("curtain", new Vector3(6.6f, 15.5f, -6), 1);
        curtain.Scale = new Vector3(-1, 1, 1);
        hall.Add(curtain);
        foreach (var (x, lean, light) in new[] { (-4.2f, 20f, 1), (4.2f, -20f, 0), (-2.2f, 6f, 2), (2.2f, -6f, 3) })
            hall.Add(new Node("Spotlight", new Spotlight(lean, HallLights.Colours[light], music)) { Position = new Vector3(x, 13.2f, -5.4f), Scale = new Vector3(1.1f) });
        return hall;

        Node Put(string model, Vector3 place, float size, params ReadOnlySpan<IPart> parts)
        {
            var node = content.Load<Model>($"models/dance/{model}").Build(model, castsShadow: false);
            (node.Position, node.Scale) = (place, new Vector3(size));
            foreach (var part in parts)
                node.Add(part);
            return node;
        }
    }
}
