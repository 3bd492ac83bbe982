namespace Nubbix.UI.Vivarok;

public sealed class MoodScreen : FadingStackScreen;
