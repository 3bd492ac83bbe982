using System.Numerics;

namespace Engine.Tests.Tweens;

public class TweenTests
{
    private readonly HeadlessHost _host = TestScene.Play(_ => { });
    private Engine.Tweens Tweens => _host.Game.Container.Resolve<Engine.Tweens>();

    [Fact]
    public void Every_ease_starts_at_0_ends_at_1_and_stays_a_number()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal((0f, 1f), (ease.At(0), ease.At(1)));
            var last = 0f;
            for (var i = 1; i <= 1000; i++)
            {
                var now = ease.At(i / 1000f);
                Assert.True(Math.Abs(now - last) < 0.08f, $"{ease} jumps at {i}");
                last = now;
            }
        }
    }

    [Theory]
    [InlineData(0f)]
    [InlineData(-1f)]
    [InlineData(float.NaN)]
    public void A_tween_without_length_is_at_its_end_in_the_same_frame(float seconds)
    {
        var (value, isDone) = (0f, false);
        _host.Do(() => Tweens.To(this, 1, 5, seconds, v => value = v).Loop().OnDone(() => isDone = true));
        _host.Step(0);
        Assert.Equal((5f, true), (value, isDone));
        Assert.Equal(0, Tweens.Count);
    }

    [Fact]
    public void Awaits_end_on_arrival_on_kill_and_with_the_target()
    {
        var node = new Node("thing");
        var ended = new List<string>();
        var spins = 0;
        _host.Do(() =>
        {
            _host.Game.Scenes.All[0].Root.Add(node);
            Note("arrived", Tweens.To(this, 0, 1, 0.5f, _ => { }));
            Note("killed", Tweens.To(ended, 0, 1, 9, _ => { }));
            Note("orphaned", Tweens.Spin(node, 360, 1).Loop().OnDone(() => ended.Add("never")));
            Tweens.To(node, 0, 1, 0.1f, _ => spins++).Loop();
        });
        _host.Run(0.6);
        Assert.Equal(["arrived"], ended);
        _host.Do(() => Tweens.Kill(ended));
        _host.Do(node.Destroy);
        _host.Step();
        Assert.Equal(["arrived", "killed", "orphaned"], ended);

        var before = spins;
        _host.Run(0.5);
        Assert.Equal((before, 0), (spins, Tweens.Count));

        async void Note(string what, Tween tween)
        {
            await tween;
            ended.Add(what);
        }
    }

    [Fact]
    public void A_sequence_plays_its_parts_in_order_from_where_things_are_then()
    {
        var (a, b, calls) = (0f, 0f, new List<string>());
        _host.Do(() => Tweens.Sequence(this)
            .Append(Tweens.To(this, () => a, 10, 0.5f, v => a = v).OnDone(() => calls.Add("a")))
            .Join(Tweens.To(this, 0, 1, 0.2f, v => b = v))
            .Call(() => calls.Add("middle"))
            .Wait(0.5f)
            .Append(Tweens.To(this, () => a, 0, 0.5f, v => a = v).Ease(Ease.Linear))
            .Call(() => calls.Add("end"))
            .Loop(2));

        _host.Run(0.75);
        Assert.Equal((10f, 1f), (a, b));
        Assert.Equal(["a", "middle"], calls);
        _host.Run(0.5);
        Assert.Equal(5, a, 0.2f);
        _host.Run(0.75 + 0.5);
        Assert.Equal(5, calls.Count);
        _host.Run(1.5);
        Assert.Equal((0f, 6, 0), (a, calls.Count, Tweens.Count));
    }

    [Fact]
    public void A_retained_sequence_plays_back_to_its_start()
    {
        var place = new Vector2(3, 3);
        Sequence? sequence = null;
        _host.Do(() => sequence = Tweens.Sequence(this).Append(Tweens.To(this, () => place, new Vector2(9, 9), 0.3f, v => place = v)));
        _host.Run(0.5);
        Assert.Equal(new Vector2(9, 9), place);
        _host.Do(() => sequence!.PlayBackwards());
        _host.Run(0.5);
        Assert.Equal(new Vector2(3, 3), place);
        _host.Do(() => sequence!.PlayForwards());
        _host.Run(0.15);
        Assert.InRange(place.X, 4, 8.9f);
    }
}
