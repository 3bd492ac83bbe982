namespace Engine.Tests.World;

public class SceneTests
{
    private sealed class CallLog : List<string>;

    private class Writer(string name) : Component
    {
        [Inject] private readonly CallLog _calls = null!;

        protected override void OnWake() => _calls.Add($"{name} wakes");
        protected override void OnEnable() => _calls.Add($"{name} on");
        protected override void OnStart() => _calls.Add($"{name} starts");
        protected override void OnUpdate() => _calls.Add($"{name} frame");
        protected override void OnDisable() => _calls.Add($"{name} off");
        protected override void OnDestroy() => _calls.Add($"{name} gone");
    }

    private sealed class Broken : Component
    {
        protected override void OnUpdate() => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void Components_wake_together_start_when_first_active_and_end_in_order()
    {
        var calls = new CallLog();
        using var host = TestScene.Play(scene =>
        {
            scene.Container.Value(calls);
            scene.Root.Add(new Node("shown", new Writer("a")));
            scene.Root.Add(new Node("hidden", new Writer("b")) { IsActive = false });
        });
        Assert.Equal(["a wakes", "b wakes", "a on"], calls);

        calls.Clear();
        host.Step();
        host.Game.Scenes.All[0].Root.Find("hidden")!.IsActive = true;
        host.Step();
        host.Game.Scenes.All[0].Root.Find("shown")!.Destroy();

        Assert.Equal(["a starts", "a frame", "b on", "b starts", "a frame", "b frame", "a off", "a gone"], calls);
    }

    [Fact]
    public void A_lifetime_first_requested_after_destruction_has_already_ended()
    {
        var (life, late) = (new Broken(), false);
        using var host = TestScene.Play(scene => scene.Root.Add(new Node("shelf", life)));
        host.Game.Scenes.All[0].Root.Find("shelf")!.Destroy();
        life.Lifetime.Token.Register(() => late = true);
        Assert.True(late);
    }

    [Fact]
    public void A_failing_component_is_named_in_the_log_and_the_others_keep_running()
    {
        var calls = new CallLog();
        using var host = TestScene.Play(scene =>
        {
            scene.Container.Value(calls);
            scene.Root.Add(new Node("shelf", new Broken(), new Writer("a")));
        });
        host.Step();

        Assert.Contains("a frame", calls);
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
