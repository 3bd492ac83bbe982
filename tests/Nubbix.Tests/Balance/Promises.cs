/*
 * Notes what the game promises and later compares it with what the player got. Claim must run just
 * before a task's button is pressed; it stores the totals the player should then reach. Check runs
 * at each look at the screen: it settles a stored claim once the tasks screen is on top, and also
 * looks for gifts and announced rewards that the player already owns. Differences end up as text
 * in the set that the caller passed in, so one set can gather them over many games.
 */
using System.Globalization;
using Nubbix.Game.LevelMap;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.GameTasks.Tasks;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Tests.Pet;
using Nubbix.UI.LevelMap;
using Nubbix.UI.Tasks;

namespace Nubbix.Tests.Balance;

/// <summary>Compares what the game announces to the player with what it gives, and collects the differences.</summary>
internal sealed class Promises
{
    /// <summary>With fewer garments missing, a day's eggs hardly ever contain a new one, and the task for it blocks the day's prize.</summary>
    private const int FewestMissingGarments = 10;

    private readonly PetGame _game;
    private readonly ISet<string> _broken;
    /// <summary>
    /// Sums the experience gained since the constructor subscribed and isn't reset, so claims are
    /// compared as totals.
    /// </summary>
    private float _earned;
    private (float Experience, int Eggs)? _claimed;

    public Promises(PetGame game, ISet<string> broken)
    {
        (_game, _broken) = (game, broken);
        game.Resolve<SignalBus>().Subscribe<XPGainedSignal>(gain => _earned += gain.Value);
    }

    private IExperienceService Levels => _game.Resolve<IExperienceService>();
    private int Eggs => _game.Resolve<ILootBoxService>().GetLootBoxesCount();

    /// <summary>Reads what a task's card promises, just before the player claims it.</summary>
    public void Claim(Node card)
    {
        var (experience, eggs) = (Amount(card.Find("Experience")), Amount(card.Find("Gift")?.Find("Count")));
        // A card that promises nothing is a fault only if its button still reads "Claim".
        if (experience + eggs == 0 && card.Find("Claim")!.GetInChildren<Label>().Any(label => label.Text == "Claim"))
            Report("\"Claim\" gives nothing");
        // With 120 experience earned and 2 eggs in stock, a card for 30 experience and 1 egg
        // stores (150, 3).
        _claimed = (_earned + experience, Eggs + eggs);
    }

    public void Check(object? top)
    {
        var customization = _game.Resolve<ICustomizationService>();
        foreach (var gift in _game.Resolve<ILevelsRewardsService>().RewardConfigsQueue.Where(gift => gift.Type == RewardType.Customization && customization.IsItemOwned(gift.Value!)))
            Report($"{gift.Value} is given, but owned");
        // A garment counts as missing only if it is also in the access set.
        var missing = customization.ActualItemsSetConfig.Items.Count(item => !customization.IsItemOwned(item) && customization.ActualAccessSetConfig.Find(item.Id) is not null);
        if (missing < FewestMissingGarments && _game.Resolve<IGameTasksService>().Tasks.Any(task => task is UnlockNewCustomizationTask { IsCompleted: false }))
            Report($"a task asks for a new garment, but only {missing} are missing");
        var announced = top switch
        {
            TasksScreen tasks => tasks.Node.GetInChildren<LevelRewardsPreview>().SelectMany(preview => preview.Node.GetInChildren<Image>()).Select(image => image.Picture),
            LevelMapScreen => _game.Host.Game.Scenes.All.SelectMany(scene => scene.Root.GetInChildren<Level>()).SelectMany(FutureReward),
            _ => [],
        };
        // the tasks screen goes on to the next level's reward only a moment after a level-up
        var justGiven = _game.Resolve<ILevelsRewardsService>().Rewards.ElementAtOrDefault(_game.Experience.Level - 1)?.Rewards.OfType<CustomizationLevelReward>().Select(gift => gift.ItemId) ?? [];
        // The just-given items are matched by id, but the announced ones by picture, because the
        // screens show only images.
        foreach (var item in customization.ActualItemsSetConfig.Items.Where(customization.IsItemOwned).ExceptBy(justGiven, item => item.Id).IntersectBy(announced, item => item.PreviewSpriteReference))
            Report($"{top} announces {item.Id}, which is owned");
        // A claim stays pending while another screen covers the tasks, and is judged when they are
        // back on top.
        if (top is not TasksScreen || _claimed is not { } claimed)
            return;
        // Cleared first, so that each claim is judged once. Getting more than promised is no
        // fault, and 0.01 allows for rounding of the summed floats.
        _claimed = null;
        // the last level takes no more experience
        if (Eggs < claimed.Eggs || Levels.IsGathering && _earned < claimed.Experience - 0.01f)
            Report($"a task gave {claimed.Eggs - Eggs} eggs and {claimed.Experience - _earned} experience too little");
    }

    /// <summary>
    /// A missing or inactive tag, or one without a label, counts as 0, and "x3" gives 3. Other text
    /// makes Parse throw.
    /// </summary>
    private static int Amount(Node? tag) =>
        tag is { IsActive: true } && tag.GetInChildren<Label>().FirstOrDefault() is { } label ? int.Parse(label.Text.TrimStart('x'), CultureInfo.InvariantCulture) : 0;

    private IEnumerable<string?> FutureReward(Level level)
    {
        var signs = level.Node.GetInChildren<Sign>().ToArray();
        // A level counts as future if one of its signs shows a number above the player's level: at
        // level 5 a sign with 6 does, one with 5 doesn't. All its pictures are then taken as
        // announced.
        return signs.Any(sign => int.TryParse(sign.Text, out var number) && number > Levels.Level) ? signs.Select(sign => sign.Picture) : [];
    }

    /// <summary>
    /// The time is part of the text, so the set merges repeats within one minute but keeps later
    /// ones.
    /// </summary>
    private void Report(string fault) => _broken.Add($"{_game.Host.UtcNow:MM-dd HH:mm}: {fault}");
}
