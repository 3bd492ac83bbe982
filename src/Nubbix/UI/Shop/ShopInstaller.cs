/*
 * Registers the shop's screen, bell sound and texts in the container under the ids and keys that
 * the shop's UI uses.
 */
using Nubbix.Services.Audio;

namespace Nubbix.UI.Shop;

public static class ShopInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<ShopScreen>(NavigatorId.RootScreens, ShopScreen.Template);
        container.AddSound("shopBell", "sounds/signal/bell", pitchSpread: 0);
        // In the choose(0) texts, the part before the bar is for zero and the other for the rest:
        // count 0 gives "Come back for more", 3 gives "3 left today". RandomEgg and TempAds pass
        // count and days as tokens, so those names must match.
        container.AddTexts(
            ("home/shop", "Shop"), ("shop/hello", "Just looking\nis fine!"), ("shop/practice", "Practice shop: no money moves.\nPlease ask a grown-up before you buy."),
            ("shop/parcel", "Daily parcel"), ("shop/every-day", "every day"), ("shop/a-week", "a week"),
            ("shop/egg", "Surprise egg"), ("shop/egg-left", "{count:choose(0):Come back for more|{} left today}"), ("shop/video", "1 video"), ("shop/no-money", "no money"), ("shop/again", "again in"),
            ("shop/no-adverts", "No adverts"), ("shop/no-adverts-story", "Videos only\nwhen you want one"), ("shop/for-ever", "once, for ever"),
            ("shop/quiet-day", "A quiet day"), ("shop/quiet-day-story", "{days:choose(0):No adverts\nuntil tomorrow|All quiet now.\nOne more day?}"), ("shop/restore", "Restore"));
    }
}
