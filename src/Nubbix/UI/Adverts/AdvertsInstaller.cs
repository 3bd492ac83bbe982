/*
 * Registers what the adverts need: the practice network and its acts, the announcer, the notice
 * for missing videos, four screens and their texts. Adverts open in a navigator of their own,
 * while the alerts and the debug menu share the one for alerts.
 */
namespace Nubbix.UI.Adverts;

public static class AdvertsInstaller
{
    public static void Install(Container container)
    {
        container.Single<ActRotation>();
        // replace this binding to use a real ad network
        container.Single<PracticeNetwork>();
        container.Single<AdAnnouncer>();
        container.Single<NoVideoNotice>();
        container.AddScreen<PracticeAdvert>(NavigatorId.RootAdverts, PracticeAdvert.Template);
        container.AddScreen<PreInterAlert>(NavigatorId.RootAlerts, PreInterAlert.Template);
        container.AddScreen<NoVideoAlert>(NavigatorId.RootAlerts, NoVideoAlert.Template);
        // The menu's template resolves PracticeNetwork by its concrete type, so the menu can't be
        // built if that binding is removed.
        container.AddScreen<AdvertDebugMenu>(NavigatorId.RootAlerts, AdvertDebugMenu.Template);
        // Keys are plain strings that have to match their users exactly: the "desk/" ones belong
        // to AdvertDebugMenu, and "advert/none" with its story to NoVideoAlert. Keep {name} in the
        // text for "advert/soon-title", since it is a placeholder and not wording.
        container.AddTexts(
            ("advert/title", "Practice advert. Nobody pays for it."), ("advert/stop", "Stop watching"), ("advert/stop-story", "Then there is no gift."),
            ("advert/soon-title", "{name} has a trick"), ("advert/soon", "A practice advert. Five seconds."),
            ("advert/none", "No video just now"), ("advert/none-story", "Nothing is ready to be shown. Please try again in a minute."),
            ("desk/title", "Adverts on trial"), ("desk/load", "The next load fails"), ("desk/display", "The next display fails"), ("desk/never", "Never ready"),
            ("desk/well", "All is well"), ("desk/advert", "Show an advert now"), ("desk/video", "Show a video now"));
        // Two texts for each entry in Act.All, found through keys that Act builds from the
        // friend's name: "Bat" gives NameKey "advert/Bat" and TitleKey "advert/Bat-title". A new
        // act needs both texts here, with the same spelling and capitals.
        container.AddTexts(
            ("advert/MrBlue", "Mr Blue"), ("advert/MrBlue-title", "Lunch is flying!"),
            ("advert/Cucumber", "Cucumber"), ("advert/Cucumber-title", "World record in napping"),
            ("advert/Bat", "Bat"), ("advert/Bat-title", "Mind the ceiling!"),
            ("advert/Peppy", "Peppy"), ("advert/Peppy-title", "My feet have ideas!"),
            ("advert/Dino", "Dino"), ("advert/Dino-title", "Hooray until I drop!"),
            ("advert/Egg", "Egg"), ("advert/Egg-title", "Nobody in here!"),
            ("advert/Clower", "Clower"), ("advert/Clower-title", "Hold on to your petals!"),
            ("advert/Cube", "Cube"), ("advert/Cube-title", "On one edge, no hands!"),
            ("advert/Orange", "Orange"), ("advert/Orange-title", "Round and round I go!"),
            ("advert/Plumbus", "Plumbus"), ("advert/Plumbus-title", "All of me is wobbling!"));
    }
}
