using System.Globalization;
using System.Text.Json.Nodes;
using Engine.Desktop;
using Nubbix.App;
using Nubbix.Configs.RemoteConfig;
using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.UI.Debug;
using Nubbix.Utils;

namespace Workshop.Preview;

/// <summary>The whole game, opened at home, for things to be done to the pet.</summary>
internal sealed class HomeStudio : IDisposable
{
    private const float Frame = 0.1f;

    public HomeStudio(bool hasDebugPanel = false)
    {
        Host = new WindowHost(new AppScene { StartsAfterLessons = true }, container =>
        {
            if (hasDebugPanel)
                container.Single<DebugPanel>();
        });
        // what is done to the pet must not end in a celebration that hides it
        Host.Game.Container.Resolve<RemoteConfigDefaults>().GetDefaults()["levelsExperience"] = new JsonArray(0, 800);
        while (Host.Game.Scenes.Find(HomeScene.Name) is null)
            Host.Step(0.2f);
        Host.Run(2, 0.2f);
        Home = Host.Game.Scenes.Find(HomeScene.Name)!.Container;
    }

    public WindowHost Host { get; }
    public Container Home { get; }

    /// <summary>A food's name feeds it, that of a whole look ("captain_chest") dresses it, "sleep" puts it to bed, "listen" talks to it, "Mood=0.9" sets a level, "LootBox=Color" puts a gift in the queue; any other word is a trigger of its movements.</summary>
    public void Do(params IEnumerable<string> deeds)
    {
        foreach (var deed in deeds)
            Host.Game.Do(() => Do(deed));
    }

    public void Run(double seconds) => Host.Run(seconds, Frame);

    public void HideInterface()
    {
        foreach (var canvas in Host.Game.Scenes.All.SelectMany(scene => scene.Root.GetInChildren<Canvas>()).ToArray())
            canvas.Enabled = false;
    }

    public void Dispose() => Host.Dispose();

    private void Do(string deed)
    {
        var properties = Home.Resolve<IPropertiesService>().PropertiesSet;
        var pet = Home.Resolve<VivarokInstance>();
        if (Enum.TryParse<FoodType>(deed, out var food))
            _ = Command.Create<Feed>(Home, food, () => PetEffects.Crumbs(Home.Resolve<Content>())).Execute();
        else if (WardrobeStock.All.Looks.FirstOrDefault(look => look.Id == deed) is { } look)
            Dress(look);
        else if (deed == "sleep")
            _ = Command.Create<FallAsleep>(Home).Execute();
        else if (deed == "listen")
            pet.StateMachine!.ProcessInput(new ListeningInput());
        else if (deed.Split('=') is [var kind, var value] && Enum.TryParse<RewardType>(kind, out var gift))
            Home.Resolve<ILevelsRewardsService>().EnqueueRewardConfigFromCustomRewards(new LevelRewards { Rewards = { new LevelRewardConfig(gift, value).ToLevelReward(Home.Resolve<Log>())! } });
        else if (deed.Split('=') is [var name, var level] && Enum.TryParse<PropertyType>(name, out var type) && properties.Get(type) is { } property)
            property.UpdateLevelValue(float.Parse(level, CultureInfo.InvariantCulture) - property.Level.Value);
        else
            pet.View!.Animator.SetTrigger(deed);
    }

    private void Dress(ChestConfig look)
    {
        var wardrobe = Home.Resolve<ICustomizationService>();
        foreach (var item in look.Items)
            wardrobe.ForceUnlock(item, isNewItem: false);
        wardrobe.SelectChest(look);
    }
}
