namespace Nubbix.Game.Services.Washing;

public static class WashingServiceInstaller
{
    public static void Install(Container container)
    {
        container.Value(SoapConfigSet.All);
        container.Single<WashingService>();
        container.AddTexts(
            ("soap/blue", "Whale soap"), ("soap/cyan", "Shell soap"), ("soap/orange", "Crab soap"), ("soap/yellow", "Starfish soap"),
            ("soap/premium", "Jewel soap"), ("soap/cosmos", "Planet soap"), ("soap/rainbow", "Rainbow soap"), ("soap/snowflake", "Snowflake soap"),
            ("soap/turtle", "Turtle soap"), ("soap/potion", "Potion soap"));
    }
}
