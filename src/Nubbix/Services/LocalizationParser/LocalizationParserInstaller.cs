namespace Nubbix.Services.LocalizationParser;

public static class LocalizationParserInstaller
{
    public static void Install(Container container)
    {
        container.AddTexts();
        container.Single<LocalizationParserService>();
    }
}
