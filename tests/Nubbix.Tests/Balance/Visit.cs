/*
 * Plays one session as a loop of looking and acting. Spend sets the end time, queues the errands
 * and calls Act until the time is up, the tutorial is done, the queue is empty and the mood screen
 * is back. Act has Look find the topmost screen and passes it to the method for that kind of
 * screen, so little is planned ahead: the errand queue and a few counters are all that link one
 * action to the next. Look also records what was met, checks the promises and fails the test when
 * the player is stuck.
 */
using System.Numerics;
using Nubbix.Game.Activities;
using Nubbix.Game.Mechanics.Washing;
using Nubbix.Game.MiniGames;
using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Services.Saving;
using Nubbix.Services.Scenes;
using Nubbix.Tests.EggRoom;
using Nubbix.Tests.Garden;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;
using Nubbix.UI.Adverts;
using Nubbix.UI.EggRoom;
using Nubbix.UI.Filming;
using Nubbix.UI.Fridge;
using Nubbix.UI.Garden;
using Nubbix.UI.Melting;
using Nubbix.UI.MiniGames;
using Nubbix.UI.Presents;
using Nubbix.UI.Tasks;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Balance;

/// <summary>
/// One simulated session of the game as shipped, using only the mouse and Escape. The player follows the tutorial hand first, then the pet's bubble, then tries the
/// buttons. Each action depends on the topmost screen, so popups may appear at any time.
/// </summary>
internal sealed class Visit : IDisposable
{
    public const string Balloon = "balloon", SidePresent = "side present", FullNeedsGift = "gift for full needs";

    /// <summary>
    /// The counters checked against these limits are instance fields, so they start from zero with
    /// each visit.
    /// </summary>
    private const int PlaysPerVisit = 2, JelliesPerVisit = 2, SpinsPerVisit = 1;
    private const float ShortStroke = 230;
    private const double PlaySeconds = 60, LongestStaySeconds = 400;

    /// <summary>Names of the buttons that accept a gift or continue, on any screen.</summary>
    private static readonly string[] AcceptButtons = ["Collect", "Take", "Open", "Visual", "Gifts", "Watch", "Accept", "Claim", "Spin", "Done", "Home", "Leave"];

    private readonly Random _random;
    private readonly ISet<string> _met;
    private readonly Player _player;
    private readonly Visitor _visitor;
    private readonly Promises _promises;
    /// <summary>
    /// Filled by Spend and emptied by ChooseWhatToDo, one errand each time the player is on the
    /// mood screen with nothing more pressing to do.
    /// </summary>
    private readonly Queue<Action> _errands = [];
    private readonly HashSet<GameActivityType> _followed = [];
    private readonly HashSet<int> _watered = [];
    private Scene? _played;
    private int _plays, _grilled, _spins;
    private bool _hasWashed;
    private bool _isBedtime;
    private DateTimeOffset _end;
    private (object? Place, DateTimeOffset Since) _stay;

    /// <summary>Starts the game. The name of every screen, mini game and present that the player sees is added to "met", and every broken promise to "broken".</summary>
    public Visit(string folder, DateTimeOffset start, bool hasTabs, Random random, ISet<string> met, ISet<string> broken)
    {
        (_random, _met) = (random, met);
        // MonthTests passes the same folder to all its visits, so progress carries over through
        // what the game has saved there. The seed comes from the shared random, which keeps a
        // whole run repeatable.
        Game = PetGame.AsShipped(folder, start, random.Next(), hasTabs);
        Host.Game.Microphone.State = SenseState.Off;
        (_player, _visitor) = (new Player(Game), new Visitor(Host));
        _promises = new Promises(Game, broken);
    }

    public PetGame Game { get; }

    public int Foods => Game.Foods.FoodRecords.Sum(food => food.Count);
    public int Soaps => Game.Resolve<IWashingService>().SoapRecords.Sum(soap => soap.Count);

    private HeadlessHost Host => Game.Host;
    private bool HasTime => Host.UtcNow < _end;
    private bool WantsToGrill => HasTime && _grilled < JelliesPerVisit;
    private bool IsLearning => !Game.Resolve<ITutorialService>().IsGameFlowTutorialCompleted();
    /// <summary>
    /// A mini game's scene is recognised by its name, which has to match a MiniGameType member.
    /// </summary>
    private Scene? Play => Host.Game.Scenes.All.FirstOrDefault(scene => Enum.TryParse<MiniGameType>(scene.Name, out _));

    /// <summary>The topmost screen, or the scene of a mini game. Null during a scene transition.</summary>
    private object? Top => Game.Resolve<SceneTravel>().IsUnderWay && Current(NavigatorId.RootAdverts) is null ? null
        : Current(NavigatorId.RootAdverts) ?? Current(NavigatorId.RootAlerts) ?? Current(NavigatorId.RootModals) ?? Game.Resolve<StackNavigator>(NavigatorId.RootOffers).Current
        ?? Game.Resolve<StackNavigator>(NavigatorId.RootScreens).Front switch
        {
            VivarokScreen => Host.Game.Scenes.Find(HomeScene.Name) is null ? null : _player.CareScreens.Current,
            { } screen => screen,
            null => (object?)Play,
        };

    public void Dispose() => Game.Dispose();

    /// <summary>Plays for the given time. The last visit of a day also opens the shop, map, gift and wardrobe, and ends with the pet asleep.</summary>
    public void Spend(TimeSpan time, bool isLast)
    {
        _end = Host.UtcNow + time;
        Action[] lookAround = [() => Open("Shop"), () => Open("Level"), () => Open("Gift"), () => Open("Wardrobe", "Customization")];
        // Each errand only presses its way to a screen; Act deals with whatever opens. There are
        // four on an ordinary visit and eight on the last one of the day.
        Action[] errands = [() => CareFor(PropertyType.Hygiene), () => CareFor(PropertyType.Satiety), () => Open("MiniGames", "Games"), OpenTasks, .. isLast ? lookAround : []];
        foreach (var errand in errands)
            _errands.Enqueue(errand);
        // The end time alone doesn't stop the visit: a running tutorial, a waiting errand or an
        // open screen keeps it going. Look sets the outer limit, 20 minutes past the end.
        while (HasTime || IsLearning || _errands.Count > 0 || Top is not MoodScreen)
            Act();
        // Set only after the main loop, because it makes ChooseWhatToDo head straight for the
        // energy screen and keeps Sleep from leaving it. On other visits it stays false and the
        // loop below doesn't run.
        _isBedtime = isLast;
        for (var attempts = 0; _isBedtime && attempts < 60 && Game.Machine.CurrentState is not SleepState; attempts++)
            Act();
        // _end - time is the start of the visit. For a visit from 08:10 to 08:16, a reward saved
        // at 08:12 counts and one from the day before doesn't. Without a saved value the default 0
        // is far too early to count.
        if (Game.Resolve<ISavingService>().GetPackage("PROPERTY_FILL_REWARD/LAST_TIME", 0L).Item >= (_end - time).ToUnixTimeMilliseconds())
            _met.Add(FullNeedsGift);
        Assert.Empty(_player.Errors);
    }

    /// <summary>
    /// Top asks the navigators from adverts down through alerts and modals, then offers and
    /// screens, so an upper layer hides what lies below it.
    /// </summary>
    private object? Current(string navigator) => Game.Resolve<QueueNavigator>(navigator).Current;

    private void Act()
    {
        // time passes even if nothing can be pressed
        _visitor.Wait(0.2);
        var top = Look();
        // The order of the branches is a priority. Transitions and adverts are waited out, and
        // mini games have a loop of their own. Then the tutorial hand comes before presents, and
        // presents before the screen's own action. During the tutorial, a care screen without a
        // hand is left alone until the next hint.
        if (top is null or PracticeAdvert)
            _visitor.Wait(1);
        else if (top is Scene game)
            PlayOn(game);
        // ignore the tutorial hand on the sleep screen, where it always shows, and on the recording screen, which needs rendered frames
        else if (top is not VideoRecordingScreen && (top is not EnergyScreen || IsLearning) && _visitor.SeesHand)
            _visitor.FollowHand();
        else if (top is CareScreen && IsLearning)
            _visitor.Wait(0.5);
        else if (top is not CareScreen || !TakePresent())
            ActOn(top);
    }

    private object? Look()
    {
        var top = Top;
        // The clock restarts when the place changes. It also restarts on the mood screen while
        // there is time left, since a visit of up to ten minutes can rightly spend more than 400
        // seconds there.
        if (top != _stay.Place || top is MoodScreen && !IsLearning && HasTime)
            _stay = (top, Host.UtcNow);
        // The first limit catches a screen that can't be left, the second a player who goes round
        // in circles between several screens.
        if ((Host.UtcNow - _stay.Since).TotalSeconds > LongestStaySeconds || Host.UtcNow > _end.AddMinutes(20))
            Assert.Fail($"The player is stuck at {top} on {Host.UtcNow:MM-dd HH:mm} after:\n{string.Join('\n', Host.Log.TakeLast(12))}");
        // Scenes are recorded by name and screens by type name, to match the nameof lists in
        // MonthTests.
        if (top is not null)
            _met.Add((top as Scene)?.Name ?? top.GetType().Name);
        // Notifications aren't part of Top, so they are recorded separately.
        if (Current(NavigatorId.RootGameNotifications) is { } toast)
            _met.Add(toast.GetType().Name);
        _promises.Check(top);
        return top;
    }

    private void ActOn(object top)
    {
        // Some guards press a button as part of the test, so the order of the cases matters. A
        // care screen without a case of its own ends up at CareScreen, which must stay below the
        // specific ones.
        switch (top)
        {
            case MoodScreen:
                ChooseWhatToDo();
                break;
            case SatietyScreen:
                Feed();
                break;
            case WashingScreen:
                Wash();
                break;
            case EnergyScreen:
                Sleep();
                break;
            case CareScreen:
                LeaveCare();
                break;
            case MiniGamesScreen list:
                ChooseGame(list);
                break;
            case EggRoomScreen:
                OpenEggs();
                break;
            case GardenScreen:
                TendGarden();
                break;
            // The guard itself presses a jelly. If none is wanted or can be pressed, the fridge
            // falls through to Read, which closes it unless there is something to accept.
            case FridgeScreen fridge when WantsToGrill && _visitor.Press(fridge.Node.GetInChildren<Button>().Where(IsJelly)):
                _grilled++;
                break;
            // The guard tries "Done" first. If that fails, the mouse is moved in loops around
            // (360, 600): turn 1, for example, lies at about (469, 700).
            case MeltingScreen when !_visitor.Press("Done"):
                _visitor.Stroke([.. Enumerable.Range(0, 8).Select(turn => new Vector2(360 + 130 * MathF.Sin(turn), 600 + 100 * MathF.Sin(1.5f * turn)))], framesPerLeg: 6);
                break;
            case VideoRecordingScreen:
                _visitor.Wait(3);
                Leave();
                break;
            // Reached when the guard above has pressed "Done". Without this case the screen would
            // go on to Read and be handled twice.
            case MeltingScreen:
                break;
            case TasksScreen tasks when tasks.Node.GetInChildren<Button>().FirstOrDefault(button => button.Node.Name == "Claim" && _visitor.CanReach(button)) is { } claim:
                // The card must be read before the press, because afterwards the reward is already
                // being given.
                _promises.Claim(claim.Node.Parent!);
                _visitor.Press([claim]);
                break;
            default:
                Read((Component)top);
                break;
        }
    }

    /// <summary>Accepts what a screen offers for free or for watching a video advert; otherwise closes the screen.</summary>
    private void Read(Component screen)
    {
        bool Take() => _visitor.Press(screen.Node.GetInChildren<Button>().Where(button => AcceptButtons.Contains(button.Node.Name)));
        if (Take())
            return;
        // Buttons may turn up late, so there is a second try after a pause. Top is compared again
        // because the screen may have closed or been covered, and a tutorial hand means that the
        // player is still needed here.
        _visitor.Wait(1.4);
        if (Top == screen && !Take() && !_visitor.SeesHand)
            Leave();
    }

    private void Leave()
    {
        if (!_visitor.Press("Vivarok"))
            _visitor.PressEscape();
    }

    /// <summary>
    /// Returns true if it spent the action on a present, even if the balloon was missed, and the
    /// callers then do nothing else. The balloon counts only while it flies, on the mood screen,
    /// and until the visit's one spin is used.
    /// </summary>
    private bool TakePresent()
    {
        if (_visitor.Press("Side present"))
            _met.Add(SidePresent);
        else if (_visitor.All<BalloonPresent>().FirstOrDefault()?.Node.Find("Flying") is { IsActive: true } balloon && Top is MoodScreen && _spins < SpinsPerVisit)
            TakeBalloon(balloon);
        else
            return false;
        return true;
    }

    private void TakeBalloon(Node balloon)
    {
        _met.Add(Balloon);
        // A missed press costs a second but no spin, so the next action can try again.
        if (_visitor.Press(balloon.GetInChildren<Button>().Where(button => button.Node.Name == "Present")))
            _spins++;
        else
            _visitor.Wait(1);
    }

    private void ChooseWhatToDo()
    {
        // the bubble stays hidden for three seconds after each action
        _visitor.WaitUntil(() => Top is not MoodScreen || _player.Wish != GameActivityType.None, 3.5);
        // The wait may have taken 3.5 seconds, so a popup, a hand or a present may have arrived in
        // the meantime.
        if (Top is not MoodScreen || _visitor.SeesHand || TakePresent())
            return;
        // Bedtime comes before everything else, then the bubble, then the queued errands. With
        // none of these left, the pet is stroked until its mood reaches 0.95, and after that the
        // player waits.
        var wish = _player.Wish;
        if (_isBedtime)
            CareFor(PropertyType.Energy);
        else if (IsWorthFollowing(wish))
            FollowBubble(wish);
        else if (_errands.TryDequeue(out var errand))
            errand();
        else if (Game.Level(PropertyType.Mood) < 0.95f)
            Squish();
        else
            _visitor.Wait(3);
    }

    /// <summary>
    /// Whether to follow the suggestion in the pet's bubble. Care suggestions are followed while the visit has time left; mini games and the garden only a limited
    /// number of times per visit.
    /// </summary>
    private bool IsWorthFollowing(GameActivityType wish) => HasTime && wish switch
    {
        GameActivityType.None => false,
        GameActivityType.MiniGame => _plays < PlaysPerVisit - 1,
        GameActivityType.Garden => !_followed.Contains(wish),
        _ => true,
    };

    private void FollowBubble(GameActivityType wish)
    {
        _visitor.Wait(0.6);
        // The wish may have changed during the pause, and the press would then follow another
        // suggestion. Only a successful press is remembered, which keeps IsWorthFollowing from
        // choosing the garden twice in a visit.
        if (_player.Wish == wish && _visitor.Press(_player.Find("Bubble")!.GetInChildren<Button>()))
            _followed.Add(wish);
    }

    private void Squish()
    {
        var cheek = _player.Mouth + new Vector2(0, 60);
        _visitor.Stroke([cheek, cheek + new Vector2(_random.Next(-150, 150), 100)], framesPerLeg: 6);
        _visitor.Wait(2.4);
    }

    private void CareFor(PropertyType need) => _visitor.Press(_visitor.All<PropertyLevelView>().Where(view => view.Need.Property == need));

    private void LeaveCare()
    {
        // If pressing the mood button hasn't changed the screen, Escape is used instead.
        var screen = Top;
        CareFor(PropertyType.Mood);
        if (Top == screen)
            _visitor.PressEscape();
    }

    /// <summary>Presses a named button, expanding the side panel if necessary.</summary>
    private void Open(params string[] names)
    {
        // With the panel folded, the first press fails, "Expand" opens it and the next press finds
        // the button. If the button isn't there either, the last line folds the panel again.
        // Several names serve layouts that name the button differently.
        if (!_visitor.Press(names) && _visitor.Press("Expand") && !_visitor.Press(names))
            _visitor.Press("Expand");
    }

    private void OpenTasks()
    {
        if (!_visitor.Press(_visitor.All<GameTasksButton>().Select(tasks => tasks.Button.Get<Button>()!)))
            Open("Tasks");
    }

    private void Feed()
    {
        // A pet with hygiene under 0.25 is taken to the bath before it is fed. Otherwise it gets a
        // random food, or the food box is opened if no food can be pressed. The last condition
        // presses "Grill" only if there is a jelly and the visit's limit isn't reached, and leaves
        // if any of that fails.
        if (Game.Level(PropertyType.Hygiene) < 0.25f)
            CareFor(PropertyType.Hygiene);
        else if (Game.Level(PropertyType.Satiety) < 0.9f && (_visitor.Press(_visitor.All<FoodItem>().OrderBy(_ => _random.Next())) || _visitor.Press("Food box")))
            _visitor.Wait(3);
        else if (Game.Foods.GetSubstanceRecordsCount() == 0 || !WantsToGrill || !_visitor.Press("Grill"))
            LeaveCare();
    }

    private bool IsJelly(Button button) => Game.Foods.SubstancesRecords.Any(jelly => button.Node.Name == $"{jelly.Type}");

    /// <summary>Soaps the pet with short strokes, each of which uses up soap, until the shower cloud appears; then rinses it.</summary>
    private void Wash()
    {
        // _hasWashed is set once the foam is complete, so an interrupted wash is resumed, while a
        // finished one isn't repeated unless hygiene has dropped to half.
        if (_hasWashed && Game.Level(PropertyType.Hygiene) > 0.5f)
        {
            LeaveCare();
            return;
        }
        _visitor.Wait(1);
        // The scene may not be loaded yet, or a popup may have opened. Returning is enough,
        // because Act comes back here while the washing screen is on top.
        if (Top is not WashingScreen || Host.Game.Scenes.Find(WashingScene.Name) is not { } bath)
            return;
        // a gift may have interrupted this wash, and the foam is still there
        var soaping = bath.Container.Resolve<SoapingManager>();
        // Equal to the current progress at first, so the first round selects a soap.
        var foam = soaping.Progress;
        for (var stroke = 0; stroke < 30 && !soaping.IsFinished && Top is WashingScreen; stroke++)
        {
            // no new foam: no soap is selected yet, or the selected one is used up
            if (soaping.Progress == foam)
                _visitor.Press(_visitor.All<SoapItem>());
            foam = soaping.Progress;
            // Even strokes start 230 to the left of the mouth and odd ones at the mouth, so a pair
            // covers both sides. Each pair moves on to the next of three rows, at offsets 130, 30
            // and -70, give or take 30. Stroke 3 is odd and in row 3 / 2 = 1, so it starts at the
            // mouth's X with an offset of about 30.
            var from = _player.Mouth + new Vector2(stroke % 2 == 0 ? -ShortStroke : 0, 130 - 100 * (stroke / 2 % 3) + _random.Next(-30, 30));
            _visitor.Stroke([from, from + new Vector2(ShortStroke, 0)], framesPerLeg: 6);
            // Checks the game's economy: washing must not use up the player's last soap.
            Assert.True(Soaps > 0, $"The soap has run out on {Host.UtcNow:MM-dd HH:mm}");
            _visitor.Wait(1);
        }
        if (Top is not WashingScreen)
            return;
        Assert.True(soaping.IsFinished, $"No shower cloud on {Host.UtcNow:MM-dd HH:mm}, with {soaping.Progress:P0} of the foam, after:\n{string.Join('\n', Host.Log.TakeLast(8))}");
        _hasWashed = true;
        _visitor.Wait(1);
        // The shower belongs to the bath scene, but its place on the screen comes from the home
        // scene's gameplay camera.
        var cloud = Game.Home.Container.Resolve<Camera>("GameplayCamera").ToScreen(bath.Container.Resolve<ShowerView>().Position - Vector3.UnitY);
        // Starts at the cloud and sweeps it at the same height between x 110 and 610, five times
        // and slower than the soaping: 36 frames per leg instead of 6.
        _visitor.Stroke([cloud, .. Enumerable.Range(0, 5).Select(sweep => cloud with { X = sweep % 2 == 0 ? 110 : 610 })], framesPerLeg: 36);
        _visitor.Wait(3);
    }

    /// <summary>During the day's visits the player skips the pet's sleep; at bedtime they leave the pet asleep.</summary>
    private void Sleep()
    {
        // Wakes the pet when it is rested or the sleep can't be skipped. At bedtime Spend stops as
        // soon as the pet sleeps, so this branch doesn't wake it again.
        if (Game.Machine.CurrentState is SleepState)
        {
            if (Game.Level(PropertyType.Energy) > 0.9f || !_visitor.Press("Skip", "Dream"))
                _visitor.Press("Light");
        }
        else if (!_isBedtime && Game.Level(PropertyType.Energy) > 0.3f)
        {
            LeaveCare();
        }
        else
        {
            _visitor.Press("Light");
            _visitor.Wait(2);
            // If the pet is still awake after the light was pressed, the lower of the two other
            // needs is cared for first: with satiety 0.2 and hygiene 0.4 it gets food. If they are
            // equal, it gets a wash.
            if (Top is EnergyScreen && Game.Machine.CurrentState is not SleepState)
                CareFor(Game.Level(PropertyType.Satiety) < Game.Level(PropertyType.Hygiene) ? PropertyType.Satiety : PropertyType.Hygiene);
        }
    }

    /// <summary>Starts an unlocked mini game, preferring one that hasn't been played yet.</summary>
    private void ChooseGame(MiniGamesScreen list)
    {
        // False sorts before true, so games not met yet come first, and ties are broken at random.
        var open = Game.Resolve<IMiniGamesService>().ActiveGames.Select(game => $"{game}").OrderBy(_met.Contains).ThenBy(_ => _random.Next());
        if (_plays >= PlaysPerVisit || Game.Level(PropertyType.Energy) <= 0.2f)
        {
            Leave();
            return;
        }
        var card = list.Node.Find("Games")!.Find(open.First())!.GetInChildren<Button>().First();
        // Each failed press drags the list to bring the card towards Y 640, by -300 to 500 at a
        // time. A card at Y 1000 asks for -360 and gets -300, so the drag goes from 400 to 100.
        for (var pull = 0; pull < 3 && !_visitor.Press([card]) && Top == list; pull++)
        {
            _visitor.Stroke([new(360, 400), new(360, 400 + Math.Clamp(640 - card.Rect.MiddleOnScreen.Y, -300, 500))], framesPerLeg: 10);
            _visitor.Wait(1);
        }
    }

    /// <summary>Plays a mini game until its first result, or for about a minute.</summary>
    private void PlayOn(Scene game)
    {
        var (moves, end) = (new GameMoves(Host, game.Container), Host.UtcNow.AddSeconds(PlaySeconds));
        for (var look = 0; Top == game && Host.UtcNow < end; look++)
        {
            // Of every 15 rounds, the first looks for the tutorial hand and the second for a
            // "Start" button. If there is none, and in all the other rounds, a normal move is
            // made.
            if (look % 15 == 0 && _visitor.SeesHand)
                _visitor.FollowHand();
            else if (look % 15 != 1 || !_visitor.Press("Start"))
                moves.Move();
        }
        if (Top == game)
            _visitor.Press("Exit");
        // A popup can interrupt a game and bring the player back to the same scene, which then
        // counts as one play.
        if (_played != game)
            (_played, _plays) = (game, _plays + 1);
    }

    private void OpenEggs()
    {
        var opener = EggOpener.Inside(Game);
        // While the opener isn't free, Play goes on even if the time is up. Otherwise the player
        // leaves when there are no eggs, or when the time has run out and the tutorial is over.
        if (opener.IsFree && (!HasTime && !IsLearning || Game.Resolve<ILootBoxService>().GetLootBoxesCount() == 0))
        {
            Leave();
            return;
        }
        opener.Play();
        _visitor.Wait(0.4);
    }

    private void TendGarden()
    {
        var gardener = new Gardener(Game, isAlreadyLoading: true) { Frame = 0.2f };
        for (var pot = 0; pot < gardener.Plants.Count; pot++)
        {
            // The state is read anew before each tool, so a pot cleared with the shovel can be
            // sown, fertilized and watered in the same round.
            if (gardener.Plants[pot].Growth.State is PlantState.HarvestState or PlantState.DeadState)
                gardener.Use(GardenToolType.Shovel, pot);
            // Using the shovel can bring up another screen or a hand. Act deals with that first
            // and comes back to the garden later.
            if (Top is not GardenScreen || _visitor.SeesHand)
                return;
            if (gardener.Plants[pot].Growth.State is PlantState.EmptyState)
                gardener.Use(GardenToolType.Seeds, pot);
            if (gardener.Plants[pot].Accepts(GardenToolType.Fertilizer) && Has(GardenToolType.Fertilizer))
                gardener.Use(GardenToolType.Fertilizer, pot);
            // Add comes last, so a pot is marked only when it is really about to be watered. It
            // returns false for a marked pot, which limits watering to once per visit.
            if (gardener.Plants[pot].Accepts(GardenToolType.WateringCan) && Has(GardenToolType.WateringCan) && _watered.Add(pot))
                gardener.Water(pot, 2);
        }
        if (Top is GardenScreen && !_visitor.SeesHand)
            Leave();

        // Also false when another screen covers the garden, so the remaining tools are skipped,
        // and when there is no record of the tool.
        bool Has(GardenToolType tool) => Top is GardenScreen && Game.Resolve<IGardenToolService>().GetToolRecord(tool) is { IsAvailable: true };
    }
}
