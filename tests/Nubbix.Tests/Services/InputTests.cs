using System.Numerics;
using Nubbix.Game.Mechanics.Squishing.Manual;
using Nubbix.Services.Input;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;

namespace Nubbix.Tests.Services;

public class InputTests
{
    private static readonly Vector2 Middle = Camera.Screen / 2;

    private readonly List<string> _events = [];

    /// <summary>Creates a scene with a shelf at the bottom, and records the pointer events of the world above it.</summary>
    private (HeadlessHost Host, IInputService Input) Play()
    {
        var host = new HeadlessHost(new Stage(_events));
        var input = host.Game.Container.Resolve<IInputService>();
        input.PointerDown.AddListener(pointer => _events.Add($"down {pointer.Position.Y}"));
        input.PointerMove.AddListener(pointer => _events.Add($"move {pointer.Delta.Y}"));
        input.PointerUp.AddListener(pointer => _events.Add($"up {pointer.Position.Y}"));
        return (host, input);
    }

    [Fact]
    public void A_press_belongs_to_the_first_claimer_until_it_is_released()
    {
        var (host, input) = Play();
        using var _ = host;
        var answers = new List<bool>();
        void Tool(InputPointer pointer) => answers.AddRange([input.Claim(pointer.Id, "tweezers"), input.Claim(pointer.Id, "soap"), input.Claim(pointer.Id, "tweezers")]);
        input.PointerDown.AddListener(Tool);
        input.UnclaimedDown.AddListener(pointer => _events.Add($"free {input.Claim(pointer.Id, "skin")}"));

        host.Click(Middle);
        Assert.Equal([true, false, true], answers);
        Assert.Equal(["down 640", "up 640"], _events);
        Assert.False(input.Claim(Input.Mouse, "too late"));

        input.PointerDown.RemoveListener(Tool);
        host.Click(Middle);
        Assert.Equal(["down 640", "free True", "up 640"], _events[2..]);
    }

    [Fact]
    public void A_thing_pulled_out_of_a_shelf_is_dragged_on_in_the_world()
    {
        var (host, _) = Play();
        using var __ = host;
        var mouse = host.Game.Input;
        mouse.Down(Input.Mouse, new(360, 50));
        host.Step();
        host.Step();
        mouse.Move(Input.Mouse, new(360, 90));
        host.Step();
        Assert.Equal(["held 50", "dragged 90", "held 90"], _events);

        _events.Clear();
        foreach (var height in new[] { 300, 420 })
        {
            mouse.Move(Input.Mouse, new(360, height));
            host.Step();
        }
        mouse.Up(Input.Mouse, new(360, 50));
        host.Step();
        host.Step();
        Assert.Equal(["dragged 300", "put down", "down 300", "move 120", "move -370", "up 50"], _events);

        // the next press on the shelf goes to the shelf, not to the world
        _events.Clear();
        host.Click(new(360, 50));
        Assert.Empty(_events);
    }

    [Fact]
    public void A_fast_stroke_reports_a_path_without_gaps()
    {
        var (host, input) = Play();
        using var _ = host;
        var passed = new List<Vector2>();
        input.PointerMove.AddListener(pointer => passed.AddRange(pointer.Path));
        var mouse = host.Game.Input;
        Vector2[] corners = [new(100, 300), new(360, 1000), new(600, 300), new(650, 900)];
        mouse.Down(Input.Mouse, corners[0]);
        host.Step();
        mouse.Move(Input.Mouse, corners[1]);
        mouse.Move(Input.Mouse, corners[2]);
        mouse.Up(Input.Mouse, corners[3]);
        host.Step();

        Assert.All(corners, corner => Assert.Contains(corner, passed));
        Assert.All(passed.Zip(passed.Skip(1)), pair => Assert.True(Vector2.Distance(pair.First, pair.Second) < 16.1f));
    }

    [Fact]
    public void The_skin_under_a_tool_is_not_squished()
    {
        using var game = new PetGame();
        var (player, squishes) = (new Player(game), 0);
        game.Home.Container.Resolve<ManualSquishingManager>().OnSquishingStart.AddListener(_ => squishes++);
        var input = game.Resolve<IInputService>();
        void Tool(InputPointer pointer) => input.Claim(pointer.Id, this);

        input.PointerDown.AddListener(Tool);
        player.Host.Click(player.Mouth + new Vector2(0, 60));
        Assert.Equal(0, squishes);
        input.PointerDown.RemoveListener(Tool);
        player.Host.Click(player.Mouth + new Vector2(0, 60));
        Assert.Equal(1, squishes);
    }

    private sealed class Stage(List<string> events) : SceneTemplate
    {
        public override void Build(Scene scene)
        {
            InputServiceInstaller.Install(scene.Container);
            scene.Root.Add(new RectNode("Canvas", new Canvas(), new RectNode("Shelf", new Image(), new Shelf(events)) { Size = new(720, 200), AnchoredPosition = new(0, -540) }));
        }
    }

    private sealed class Shelf(List<string> events) : Component, IHold, IDrag, IEndDrag
    {
        [Inject] private readonly PointerRouter _pointers = null!;

        public void OnHold(PointerEvent pointer) => events.Add($"held {pointer.Position.Y}");
        public void OnEndDrag(PointerEvent pointer) => events.Add("put down");

        public void OnDrag(PointerEvent pointer)
        {
            events.Add($"dragged {pointer.Position.Y}");
            if (pointer.Position.Y > 200)
                _pointers.HandOver(this);
        }
    }
}
