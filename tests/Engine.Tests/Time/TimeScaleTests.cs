namespace Engine.Tests.Time;

public class TimeScaleTests
{
    [Fact]
    public void A_scene_rests_until_nobody_has_a_reason_left()
    {
        var around = new TimeScale { Own = 0.5f };
        var scale = new TimeScale(around) { Own = 0.1f };
        var (menu, network) = (new Lifetime(), "network");

        scale.Pause(menu);
        scale.Pause(network);
        scale.Pause(network);
        scale.Resume(network);
        Assert.Equal(0, scale.Effective);

        // the menu went without a word, and slow motion is what it was
        menu.End();
        Assert.Equal(0.05f, scale.Effective);
        around.Pause(network);
        Assert.Equal((0, false), (scale.Effective, scale.IsPaused));
    }

    [Fact]
    public void Waits_that_follow_a_scene_rest_with_it_and_the_others_go_on()
    {
        Scene scene = null!;
        using var host = TestScene.Play(it => scene = it);
        var waits = scene.Container.Resolve<Waits>();
        Task Start(Func<Task> wait)
        {
            var task = Task.CompletedTask;
            host.Do(() => task = wait());
            return task;
        }

        var (thrown, screen) = (Start(() => waits.Delay(1, scene.TimeScale)), Start(() => waits.Delay(1)));
        host.Run(0.5);
        scene.TimeScale.Pause(this);
        host.Run(2);
        Assert.Equal((false, true), (thrown.IsCompleted, screen.IsCompleted));
        scene.TimeScale.Resume(this);
        scene.TimeScale.Own = 0.5f;
        host.Run(0.9);
        Assert.False(thrown.IsCompleted);
        host.Run(0.2);
        Assert.True(thrown.IsCompleted);
    }
}
