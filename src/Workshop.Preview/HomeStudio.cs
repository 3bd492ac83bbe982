using System.Globalization;
using System.Numerics;
using System.Text.Json.Nodes;
using Engine.Desktop;
using Nubbix.App;
using Nubbix.Configs.RemoteConfig;
using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.LevelMap;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Services.Saving;
using Nubbix.UI.Debug;
using Nubbix.Utils;

namespace Workshop.Preview;

/// <summary>The whole game, opened at home, for things to be done to the pet.</summary>
internal sealed class HomeStudio : IDisposable
{
    private const float Frame = 0.1f;

    private readonly JsonObject _tuning;

    public HomeStudio(bool hasDebugPanel = false, bool hasTabs = false)
    {
        Host = new WindowHost(new AppScene { StartsAfterLessons = true, HasTabs = hasTabs }, container =>
        {
            if (hasDebugPanel)
                container.Single<DebugPanel>();
        });
        // what is done to the pet must not end in a celebration that hides it
        _tuning = Host.Game.Container.Resolve<RemoteConfigDefaults>().GetDefaults();
        _tuning["levelsExperience"] = new JsonArray(0, 800);
        while (Host.Game.Scenes.Find(HomeScene.Name) is null)
            Host.Step(0.2f);
        Host.Run(2, 0.2f);
        Home = Host.Game.Scenes.Find(HomeScene.Name)!.Container;
    }

    public WindowHost Host { get; }
    public Container Home { get; }

    /// <summary>A food's name feeds it, that of a whole look ("captain_chest") dresses it, "sleep" puts it to bed, "listen" talks to it, "Mood=0.9" sets a need, "Level=9" the player's level, "LootBox=Color" puts a gift in the queue, "showSidePresent=false" sets what the game is tuned by; any other word is a trigger of its movements.</summary>
    public void Do(params IEnumerable<string> deeds)
    {
        foreach (var deed in deeds)
            Host.Game.Do(() => Do(deed));
    }

    public void Do(Stroke stroke, float frame = Frame)
    {
        Host.Press(stroke.From);
        Host.Step(frame);
        Host.Move(stroke.To);
        Host.Release(stroke.To);
        Host.Step(frame);
    }

    /// <summary>Holds a cheek, pulled far out.</summary>
    public void Pull()
    {
        Vector2 cheek = new(500, 460), far = new(680, 560);
        Host.Press(cheek);
        for (var time = 0; time < 20; time++)
        {
            Host.Step(Frame);
            Host.Move(Vector2.Lerp(cheek, far, Math.Min(1, time / 10f)));
        }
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
        else if (deed.Split('=') is ["Level", var number])
            Reach(int.Parse(number, CultureInfo.InvariantCulture));
        else if (deed.Split('=') is [var kind, var value] && Enum.TryParse<RewardType>(kind, out var gift))
            Home.Resolve<ILevelsRewardsService>().EnqueueRewardConfigFromCustomRewards(new LevelRewards { Rewards = { new LevelRewardConfig(gift, value).ToLevelReward(Home.Resolve<Log>())! } });
        else if (deed.Split('=') is [var name, var level] && Enum.TryParse<PropertyType>(name, out var type) && properties.Get(type) is { } property)
            property.UpdateLevelValue(float.Parse(level, CultureInfo.InvariantCulture) - property.Level.Value);
        else if (deed.Split('=') is [var key, var json] && _tuning.ContainsKey(key))
            _tuning[key] = JsonNode.Parse(json);
        else
            pet.View!.Animator.SetTrigger(deed);
    }

    /// <summary>Its gifts are taken, and the map knows it.</summary>
    private void Reach(int level)
    {
        var saving = Home.Resolve<ISavingService>();
        foreach (var package in (string[])[ExperienceService.LevelKey, LevelsRewardsService.LastLevelKey, LevelMapFlowState.Package])
            saving.GetPackage(package, 0).Item = level;
    }

    private void Dress(ChestConfig look)
    {
        var wardrobe = Home.Resolve<ICustomizationService>();
        foreach (var item in look.Items)
            wardrobe.ForceUnlock(item, isNewItem: false);
        wardrobe.SelectChest(look);
    }
}
