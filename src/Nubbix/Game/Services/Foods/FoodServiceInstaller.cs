namespace Nubbix.Game.Services.Foods;

public static class FoodServiceInstaller
{
    public static void Install(Container container)
    {
        container.Value(FoodConfigSet.All);
        container.Single<FoodService>();
    }
}
