namespace Engine.Tests.World;

public class SceneTests
{
    private sealed class Diary : List<string>;

    private class Writer(string name) : Component
    {
        [Inject] private readonly Diary _diary = null!;

        protected override void OnWake() => _diary.Add($"{name} wakes");
        protected override void OnEnable() => _diary.Add($"{name} on");
        protected override void OnStart() => _diary.Add($"{name} starts");
        protected override void OnUpdate() => _diary.Add($"{name} frame");
        protected override void OnDisable() => _diary.Add($"{name} off");
        protected override void OnDestroy() => _diary.Add($"{name} gone");
    }

    private sealed class Broken : Component
    {
        protected override void OnUpdate() => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void Components_wake_together_start_when_first_active_and_end_in_order()
    {
        var diary = new Diary();
        using var host = TestScene.Play(scene =>
        {
            scene.Container.Value(diary);
            scene.Root.Add(new Node("shown", new Writer("a")));
            scene.Root.Add(new Node("hidden", new Writer("b")) { IsActive = false });
        });
        Assert.Equal(["a wakes", "b wakes", "a on"], diary);

        diary.Clear();
        host.Step();
        host.Game.Scenes.All[0].Root.Find("hidden")!.IsActive = true;
        host.Step();
        host.Game.Scenes.All[0].Root.Find("shown")!.Destroy();

        Assert.Equal(["a starts", "a frame", "b on", "b starts", "a frame", "b frame", "a off", "a gone"], diary);
    }

    [Fact]
    public void What_a_component_begins_after_its_end_is_over_at_once()
    {
        var (life, late) = (new Broken(), false);
        using var host = TestScene.Play(scene => scene.Root.Add(new Node("shelf", life)));
        host.Game.Scenes.All[0].Root.Find("shelf")!.Destroy();
        life.Lifetime.Token.Register(() => late = true);
        Assert.True(late);
    }

    [Fact]
    public void A_failing_component_is_named_in_the_log_and_the_others_go_on()
    {
        var diary = new Diary();
        using var host = TestScene.Play(scene =>
        {
            scene.Container.Value(diary);
            scene.Root.Add(new Node("shelf", new Broken(), new Writer("a")));
        });
        host.Step();

        Assert.Contains("a frame", diary);
        Assert.Contains(host.Log, entry => entry.Level == LogLevel.Error && entry.Text.Contains("App/shelf"));
    }

    [Fact]
    public void A_single_load_replaces_the_others_and_a_child_scene_shares_its_parents_world()
    {
        using var host = TestScene.Play(_ => { });
        var scenes = host.Game.Scenes;
        scenes.Register("Home", () => new TestScene(scene => scene.Container.Value("home", "place")));
        scenes.Register("Care", () => new TestScene(_ => { }, parent: "Home"));
        scenes.Register("Garden", () => new TestScene(_ => { }));

        host.Do(() => _ = scenes.Load("Home", LoadMode.Single));
        host.Step();
        host.Do(() => _ = scenes.Load("Care", LoadMode.Additive));
        host.Step();
        Assert.Equal("home", scenes.Find("Care")!.Container.Resolve<string>("place"));
        Assert.Same(scenes.Find("Home")!.World, scenes.Find("Care")!.World);

        host.Do(() => _ = scenes.Load("Garden", LoadMode.Single));
        host.Step();
        Assert.Equal(["App", "Garden"], scenes.All.Select(scene => scene.Name));
    }
}
