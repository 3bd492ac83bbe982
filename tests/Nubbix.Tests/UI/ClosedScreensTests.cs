/*
 * Checks that a rewarded video is freed once it is closed, both its loaded content and the screen
 * object. A helper watches and stops the video and hands back only a weak reference; the test then
 * runs some frames, forces a collection and looks at what is left.
 */
using System.Runtime.CompilerServices;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Ads;
using Nubbix.Tests.Pet;
using Nubbix.UI.Adverts;

namespace Nubbix.Tests.UI;

public sealed class ClosedScreensTests
{
    [Fact]
    public void A_video_leaves_neither_its_models_nor_its_screen_in_memory()
    {
        using var game = new PetGame(change: container => container.Value<IAdNetwork>(container.Resolve<PracticeNetwork>()));
        var content = game.Resolve<Content>();
        game.Host.Run(2);
        var before = content.ReleasedBytes;

        var screen = WatchAndStop(game);
        game.Host.Run(3);
        GC.Collect();

        // The shift is evaluated before the comparison, so more than 3 × 1,048,576 bytes must have
        // been released.
        Assert.True(content.ReleasedBytes - before > 3 << 20, "The advert's models are still loaded");
        Assert.False(screen.IsAlive);
    }

    /// <summary>
    /// Kept out of line so that its local references to the screen end with its own stack frame and
    /// cannot keep the object alive during the collection.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference WatchAndStop(PetGame game)
    {
        var adverts = game.Resolve<QueueNavigator>(NavigatorId.RootAdverts);
        game.Host.Do(() => _ = game.Resolve<IAdsMonetizationService>().TryShowRewarded("foodBox"));
        Assert.True(game.Host.RunUntil(() => adverts.Current is PracticeAdvert, mostSeconds: 5));
        var screen = adverts.Current!;
        game.Host.Run(2);
        game.Host.Click(((RectNode)screen.Node.Find("Stop")!).MiddleOnScreen);
        return new WeakReference(screen);
    }
}
