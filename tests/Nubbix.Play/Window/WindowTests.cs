using System.Numerics;
using Engine.Desktop;

namespace Nubbix.Play.Window;

/// <summary>Tests rendering and input in a real, offscreen window.</summary>
[Collection(OneAtATime.Windows)]
public class WindowTests
{
    [Fact]
    public void Clay_is_lit_from_above_and_its_edge_blends_with_the_room_behind()
    {
        using var host = new WindowHost(new BallScene());
        host.Step();
        var photo = host.TakePhoto();

        Assert.Equal(BallScene.Wall, photo[360, 100]);
        Assert.True(Brightness(photo, 640 - 150) > Brightness(photo, 640 + 150) + 0.05f, "light comes from above");
        for (var x = 0; x < 720; x++)
            Assert.True(photo[x, 640].R > 0.65f, $"a dark fringe at {x}: {photo[x, 640]}");

        static float Brightness(Photo photo, int y) => photo[360, y].G;
    }

    [Theory]
    [InlineData(1600, 900)]
    [InlineData(400, 900)]
    [InlineData(720, 1280)]
    public void The_picture_stays_whole_and_centred_in_any_window(int width, int height)
    {
        using var host = new WindowHost(new BallScene());
        host.Step();
        host.Size = (width, height);
        host.Step();
        var photo = host.TakePhoto();

        Assert.Equal((width, height), (photo.Width, photo.Height));
        var radius = (int)(BallScene.Radius / 17 * Math.Min(width / 720f, height / 1280f) * 1280);
        foreach (var (x, y) in new[] { (1, 0), (-1, 0), (0, 1), (0, -1) })
        {
            Assert.True(IsBall(x, y, radius - 5), $"the ball should reach to ({x}, {y})");
            Assert.False(IsBall(x, y, radius + 5), $"the ball should end at ({x}, {y})");
        }

        bool IsBall(int x, int y, int distance)
        {
            var color = photo[width / 2 + x * distance, height / 2 + y * distance];
            return Math.Abs(color.R - BallScene.Wall.R) + Math.Abs(color.B - BallScene.Wall.B) > 0.03f;
        }
    }

    [Fact]
    public void No_click_is_lost_at_20_frames_a_second()
    {
        using var host = new WindowHost(new BallScene());
        host.Size = (1600, 900);
        host.Step();
        var recorder = new PointerRecorder(host.Game.Input);
        host.Game.Container.Ticks.Add(recorder);
        for (var click = 0; click < 10; click++)
        {
            var place = new Vector2(60 + click * 60, 100 + click * 100);
            host.Press(place);
            host.Release(place);
            for (var frame = 0; frame < 3; frame++)
                host.Step(1 / 20f);
            Assert.Equal([PointerPhase.Down, PointerPhase.Up], recorder.Seen.Select(pointer => pointer.Phase));
            Assert.True(Vector2.Distance(place, recorder.Seen[0].Position) < 1, $"{place} became {recorder.Seen[0].Position}");
            recorder.Seen.Clear();
        }
    }

    [Fact]
    public void A_press_gives_the_window_the_focus_even_if_the_system_does_not_report_it()
    {
        using var host = new WindowHost(new BallScene());
        host.Step();
        host.Game.SetFocus(false);
        host.Press(new Vector2(360, 640));
        host.Step();
        Assert.True(host.Game.App.HasFocus);
    }

    /// <summary>Records the pointers on every tick. A long frame runs one tick for each queued press and release.</summary>
    private sealed class PointerRecorder(Input input) : ITickable
    {
        public List<Pointer> Seen { get; } = [];

        public void Tick() => Seen.AddRange(input.Pointers);
    }

    [Fact]
    public void A_render_texture_has_a_transparent_background()
    {
        var picture = new RenderTexture(200, 100);
        using var host = new WindowHost(new BallScene(picture));
        host.Step();
        var photo = host.TakePhoto(picture);

        Assert.Equal(0, photo[5, 50].A);
        Assert.Equal(1, photo[100, 50].A);
        Assert.True(photo[100, 38].G > photo[100, 62].G, "top row first");
    }

    /// <summary>A blue ball in front of a wall, each with its own camera, as in the home scene.</summary>
    private sealed class BallScene(RenderTexture? picture = null) : SceneTemplate
    {
        public const float Radius = 3;
        public static readonly Color Wall = new(0.8f, 0.8f, 0.8f);

        public override void Build(Scene scene)
        {
            scene.Root.Add(new Node("Far camera", new Camera { Background = Wall, Layers = 0 }));
            scene.Root.Add(new Node("Camera", new Camera { IsOrthographic = true, Depth = 1, Target = picture }) { Position = new Vector3(0, 0, 20), Angles = new Vector3(0, 180, 0) });
            scene.Root.Add(new Node("Ball", new MeshRenderer { Mesh = Ball(), Material = new Material(Shader.Clay) { Color = Color.Hex("D8E4FF") } }));
        }

        private static Mesh Ball()
        {
            const int rings = 48;
            var normals = new List<Vector3>();
            var indices = new List<int>();
            for (var ring = 0; ring <= rings; ring++)
            {
                for (var step = 0; step <= rings; step++)
                {
                    var (height, around) = (MathF.PI * ring / rings, MathF.Tau * step / rings);
                    normals.Add(new Vector3(MathF.Sin(height) * MathF.Cos(around), MathF.Cos(height), MathF.Sin(height) * MathF.Sin(around)));
                    if (ring == rings || step == rings)
                        continue;
                    var first = ring * (rings + 1) + step;
                    indices.AddRange([first, first + 1, first + rings + 1, first + 1, first + rings + 2, first + rings + 1]);
                }
            }
            return new Mesh { Positions = [.. normals.Select(normal => normal * Radius)], Normals = [.. normals], Indices = [.. indices] };
        }
    }
}
