using System.Numerics;
using Engine.Desktop;
using Nubbix.Game.Friends;

namespace Workshop.Preview;

/// <summary>A contact sheet with one friend per row: either a typical frame of every animation, or one animation from start to end.</summary>
internal static class FriendSheet
{
    private const int Width = 190, Height = 215, Moments = 8;

    /// <summary>For each animation, the time in seconds of its most typical frame.</summary>
    private static readonly (string Trigger, float After)[] Best =
    [
        ("Walk", 0.63f), ("Run", 0.56f), ("Jump", 0.5f), ("Land", 0.1f), ("Dance", 1.2f), ("DanceAlt", 1.3f), ("Happy", 0.5f),
        ("Surprised", 0.7f), ("Sleep", 4.2f), ("Fall", 0.9f), ("Collapse", 3),
    ];

    public static void Save(string file, string? trigger)
    {
        using var poster = new Poster(Width * (trigger is null ? Best.Length : Moments), Height * Characters.All.Count);
        for (var row = 0; row < Characters.All.Count; row++)
        {
            var stage = new Stage(Characters.All[row], new RenderTexture(Width, Height));
            using var host = new WindowHost(stage, options: new("Preview") { IsOffscreen = true, Size = (72, 128) });
            Run(host, 0.3f);
            if (trigger is null)
                ShowBest(poster, row, stage, host);
            else
                Film(poster, row, stage, host, trigger);
        }
        poster.Save(file);
    }

    private static void ShowBest(Poster poster, int row, Stage stage, WindowHost host)
    {
        for (var column = 0; column < Best.Length; column++)
        {
            stage.Friend.Animator.SetTrigger("Idle");
            Run(host, 0.8f);
            stage.Friend.Animator.SetTrigger(Best[column].Trigger);
            Run(host, Best[column].After / stage.Friend.Character.Tempo);
            poster.Add(host.TakePhoto(stage.Picture), column * Width, row * Height);
            if (row == 0)
                poster.Write(Best[column].Trigger, column * Width, 30);
        }
    }

    private static void Film(Poster poster, int row, Stage stage, WindowHost host, string trigger)
    {
        stage.Friend.Animator.SetTrigger(trigger);
        host.Step(0.001f);
        var step = stage.Friend.Length / Moments;
        for (var column = 0; column < Moments; column++)
        {
            Run(host, step);
            poster.Add(host.TakePhoto(stage.Picture), column * Width, row * Height);
        }
        poster.Write($"{stage.Friend.Character.Name}: {trigger}", 0, (row + 1) * Height);
    }

    private static void Run(WindowHost host, float seconds)
    {
        for (; seconds > 1e-4f; seconds -= 0.05f)
            host.Step(Math.Min(seconds, 0.05f));
    }

    private sealed class Stage(Character character, RenderTexture picture) : SceneTemplate
    {
        public RenderTexture Picture => picture;
        public Friend Friend { get; } = new(character);

        public override void Build(Scene scene)
        {
            scene.Root.Add(new Node("Friend", Friend));
            scene.Root.Add(new Node("Light", new Light { Reach = 5 }) { Position = new Vector3(0, 1.5f, 0), Rotation = Light.FromAboveFront });
            scene.Root.Add(new Node("Floor", new MeshRenderer { Mesh = ModelScene.Floor(20), CastsShadow = false, Material = new(Shader.Clay) { Color = Color.Hex("FFE9DA"), Gloss = 0 } }));
            scene.Root.Add(new Node("Camera", new Camera { IsOrthographic = true, Size = 2.4f, Target = picture, Background = Color.Hex("FBEBDF") })
            {
                Position = new Vector3(0, 4.7f, 20), Angles = new Vector3(8, 180, 0),
            });
        }
    }
}
