using System.Numerics;

namespace Engine.Tests.Tweens;

public class TweenTests
{
    private readonly HeadlessHost _host = TestScene.Play(_ => { });
    private Engine.Tweens Tweens => _host.Game.Container.Resolve<Engine.Tweens>();

    [Fact]
    public void Every_ease_starts_at_0_ends_at_1_and_is_continuous()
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
    public void A_tween_of_zero_length_completes_in_the_same_frame(float seconds)
    {
        var (value, isDone) = (0f, false);
        _host.Do(() => Tweens.To(this, 1, 5, seconds, v => value = v).Loop().OnDone(() => isDone = true));
        _host.Step(0);
        Assert.Equal((5f, true), (value, isDone));
        Assert.Equal(0, Tweens.Count);
    }

    [Fact]
    public void An_await_resumes_on_completion_or_kill_and_is_cancelled_when_the_target_ends()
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
        Assert.Equal(["arrived", "killed"], ended);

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
    public void A_sequence_plays_its_parts_in_order_each_from_the_current_value()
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

    [Fact]
    public void Punches_and_shakes_restore_the_transform_even_when_completed_early()
    {
        var node = new Node("thing") { Position = new(1, 2, 3), Scale = new(2, 1, 1) };
        (string Name, Func<Tween> Begin)[] gestures =
        [
            ("punch", () => Tweens.Punch(node, 0.3f, 0.2f)),
            ("shake", () => Tweens.Shake(node, 0.5f, 0.6f, fades: false)),
            ("growing shake", () => Tweens.ShakeScale(node, 0.2f, 1).Ease(t => 1 - t * t)),
        ];
        foreach (var (name, begin) in gestures)
        {
            foreach (var isCutShort in new[] { false, true })
            {
                _host.Do(() => begin());
                var (least, most) = (float.MaxValue, float.MinValue);
                for (var i = 0; i < (isCutShort ? 7 : 70); i++)
                {
                    _host.Step();
                    (least, most) = (Math.Min(least, node.Position.X + node.Scale.X), Math.Max(most, node.Position.X + node.Scale.X));
                }
                if (isCutShort)
                    _host.Do(() => Tweens.Complete(node));
                else
                    Assert.True(least < 2.95f && most > 3.05f, $"{name}: {least} to {most}");
                Assert.Equal((new Vector3(1, 2, 3), new Vector3(2, 1, 1), 0), (node.Position, node.Scale, Tweens.Count));
            }
        }
    }

    [Fact]
    public void Jumps_and_curves_pass_their_midpoints_and_reach_their_targets()
    {
        var (jumper, flyer) = (new Node("jumper"), new Node("flyer"));
        _ = new Node("moved", flyer) { Position = new(0, 0, 5) };
        _host.Do(() =>
        {
            Tweens.Jump(jumper, new(4, 2, 0), 3, 1);
            Tweens.Curve(flyer, new(4, 0, 5), new(4, 4, 5), new(4, 4, 5), 1);
        });
        _host.Run(0.5);
        Assert.Equal(0, Vector3.Distance(jumper.Position, new(2, 4, 0)), 0.01f);
        Assert.Equal(0, Vector3.Distance(flyer.WorldPosition, new(3.5f, 2, 5)), 0.01f);
        _host.Run(0.6);
        Assert.Equal((new Vector3(4, 2, 0), new Vector3(4, 4, 5)), (jumper.Position, flyer.WorldPosition));
    }

    [Fact]
    public void A_tween_pauses_with_its_time_scale_but_can_still_be_completed()
    {
        var (scale, calls) = (new TimeScale(), new List<string>());
        var label = new Label();
        _host.Do(() => Tweens.Sequence(this).Append(Tweens.Count(label, 0, 1234, 1).Ease(Ease.Linear)).Call(0.25f, () => calls.Add("early")).Call(() => calls.Add("late")).Follow(scale));
        _host.Run(0.5);
        Assert.Equal("617", label.Text);
        Assert.Equal(["early"], calls);
        scale.Pause(this);
        _host.Run(2);
        Assert.Equal("617", label.Text);
        _host.Do(() => Tweens.Complete(this));
        Assert.Equal("1,234", label.Text);
        Assert.Equal(["early", "late"], calls);
    }
}
