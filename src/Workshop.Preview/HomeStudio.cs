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

/// <summary>Runs the whole game offscreen in the home scene and applies setup commands and input to it.</summary>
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
        // keep setup commands from causing a level-up, whose screen would hide the pet
        _tuning = Host.Game.Container.Resolve<RemoteConfigDefaults>().GetDefaults();
        _tuning["levelsExperience"] = new JsonArray(0, 800);
        while (Host.Game.Scenes.Find(HomeScene.Name) is null)
            Host.Step(0.2f);
        Host.Run(2, 0.2f);
        Home = Host.Game.Scenes.Find(HomeScene.Name)!.Container;
    }

    public WindowHost Host { get; }
    public Container Home { get; }

    /// <summary>
    /// Runs setup commands. A food's name feeds the pet, an outfit's name ("captain_chest") dresses it, "sleep" puts it to bed and "listen" makes it listen.
    /// "Mood=0.9" sets a need, "Level=9" sets the player's level, "LootBox=Color" queues a reward and "showSidePresent=false" overrides a remote config value. Any
    /// other word is an animator trigger.
    /// </summary>
    public void Do(params IEnumerable<string> commands)
    {
        foreach (var command in commands)
            Host.Game.Do(() => Do(command));
    }

    public void Do(Stroke stroke, float frame = Frame)
    {
        Host.Press(stroke.From);
        Host.Step(frame);
        Host.Move(stroke.To);
        Host.Release(stroke.To);
        Host.Step(frame);
    }

    /// <summary>Drags a cheek far out and keeps holding it.</summary>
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

    private void Do(string command)
    {
        var properties = Home.Resolve<IPropertiesService>().PropertiesSet;
        var pet = Home.Resolve<VivarokInstance>();
        if (Enum.TryParse<FoodType>(command, out var food))
            _ = Command.Create<Feed>(Home, food, () => PetEffects.Crumbs(Home.Resolve<Content>())).Execute();
        else if (WardrobeStock.All.Looks.FirstOrDefault(look => look.Id == command) is { } look)
            Dress(look);
        else if (command == "sleep")
            _ = Command.Create<FallAsleep>(Home).Execute();
        else if (command == "listen")
            pet.StateMachine!.ProcessInput(new ListeningInput());
        else if (command.Split('=') is ["Level", var number])
            SetLevel(int.Parse(number, CultureInfo.InvariantCulture));
        else if (command.Split('=') is [var kind, var value] && Enum.TryParse<RewardType>(kind, out var gift))
            Home.Resolve<ILevelsRewardsService>().EnqueueRewardConfigFromCustomRewards(new LevelRewards { Rewards = { new LevelRewardConfig(gift, value).ToLevelReward(Home.Resolve<Log>())! } });
        else if (command.Split('=') is [var name, var level] && Enum.TryParse<PropertyType>(name, out var type) && properties.Get(type) is { } property)
            property.UpdateLevelValue(float.Parse(level, CultureInfo.InvariantCulture) - property.Level.Value);
        else if (command.Split('=') is [var key, var json] && _tuning.ContainsKey(key))
            _tuning[key] = JsonNode.Parse(json);
        else
            pet.View!.Animator.SetTrigger(command);
    }

    /// <summary>Sets the player's level and marks its rewards and its step on the level map as already seen.</summary>
    private void SetLevel(int level)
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
