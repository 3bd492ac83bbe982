/*
 * Checks that a repeated VHS effect starts its time anew, then leaves the camera and resets its
 * material.
 */
using Nubbix.Effects.VHS;

namespace Nubbix.Tests.Effects;

public class VHSPostRendererTests
{
    [Fact]
    public void The_effect_lasts_for_the_latest_requested_duration_and_then_resets()
    {
        var (camera, tape) = (new Camera(), new VHSPostRenderer());
        using var host = TestScene.Play(scene => scene.Root.Add(new Node("Camera", camera, tape)));
        Assert.Empty(camera.PostPasses);

        host.Do(() => tape.Play(2, 1, 0.5f));
        host.Run(1.9);
        Assert.True(tape.Material.Get("_OffsetDistortion").X < 100);
        host.Do(() => tape.Play(2, 1, 0.5f));
        // The durations 2, 1 and 0.5 add up to 3.5 seconds from the second call, so the pass
        // remains at 3.4 and is gone at 3.6.
        host.Run(3.4);
        Assert.Single(camera.PostPasses);
        host.Run(0.2);
        Assert.Empty(camera.PostPasses);
        Assert.Equal((0f, 300f), (tape.Material.Get("_OffsetPosY").X, tape.Material.Get("_OffsetDistortion").X));
    }
}
