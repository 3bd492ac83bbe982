namespace Engine.Tests.Time;

public class WaitsTests
{
    [Fact]
    public void Waits_resume_in_their_frame_and_end_with_their_owner()
    {
        using var host = TestScene.Play(_ => { });
        var owner = new Lifetime();
        var waits = host.Game.Container.Resolve<Waits>().For(owner);
        var steps = new List<string>();

        async Task Flow()
        {
            try
            {
                await waits.NextFrame();
                steps.Add($"frame {host.Game.Clock.Frame}");
                await waits.Delay(0.5);
                steps.Add($"{host.Game.Clock.Time:0.0} s");
                await waits.Until(() => false);
            }
            finally
            {
                steps.Add("cleaned up");
            }
        }
        host.Do(() => waits.Forget(Flow));
        host.Run(1, frame: 0.1f);
        owner.End();
        host.Step();

        Assert.Equal(["frame 1", "0.6 s", "cleaned up"], steps);
        Assert.DoesNotContain(host.Log, entry => entry.Level == LogLevel.Error);
    }

    [Fact]
    public void A_forgotten_task_that_is_cancelled_logs_no_error()
    {
        using var host = TestScene.Play(_ => { });
        var (waits, field) = (host.Game.Container.Resolve<Waits>(), new Lifetime());

        host.Do(() => waits.Forget(waits.For(field).Delay(10)));
        host.Step();
        field.End();
        host.Step();

        Assert.DoesNotContain(host.Log, entry => entry.Level == LogLevel.Error);
    }

    [Fact]
    public void Two_games_on_one_thread_resume_their_awaits_on_their_own_loops()
    {
        using var slow = TestScene.Play(_ => { });
        using var fast = TestScene.Play(_ => { });
        var (slowEnd, fastEnd) = (0L, 0L);

        async Task Flow(HeadlessHost host, Action<long> done)
        {
            await host.Game.Container.Resolve<Waits>().Delay(1);
            await Task.Yield();
            done(host.Game.Clock.Frame);
        }
        slow.Do(() => _ = Flow(slow, frame => slowEnd = frame));
        fast.Do(() => _ = Flow(fast, frame => fastEnd = frame));
        for (var i = 0; i < 150; i++)
        {
            slow.Step(0.01f);
            fast.Step(0.02f);
        }

        Assert.InRange(fastEnd, 50, 52);
        Assert.InRange(slowEnd, 100, 102);
    }
}
