namespace Engine.Tests.Time;

public class TimeScaleTests
{
    [Fact]
    public void A_scene_stays_paused_until_every_reason_is_resumed_or_has_ended()
    {
        var around = new TimeScale { Own = 0.5f };
        var scale = new TimeScale(around) { Own = 0.1f };
        var (menu, network) = (new Lifetime(), "network");

        scale.Pause(menu);
        scale.Pause(network);
        scale.Pause(network);
        scale.Resume(network);
        Assert.Equal(0, scale.Effective);

        // the menu's lifetime ends without a call to Resume; the slow motion from before the pause returns
        menu.End();
        Assert.Equal(0.05f, scale.Effective);
        around.Pause(network);
        Assert.Equal((0, false), (scale.Effective, scale.IsPaused));
    }

    [Fact]
    public void Scaled_delays_pause_with_the_scene_and_unscaled_ones_continue()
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
