namespace Nubbix.UI.Vivarok;

public sealed class EnergyScreen : FadingStackScreen;
