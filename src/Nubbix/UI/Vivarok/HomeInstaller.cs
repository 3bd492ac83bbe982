/*
 * Wires up the home in two stages. Install registers factories for scenes and screens, along with
 * the texts, and builds none of them itself. InstallInterface then creates the node tree of the
 * home scene and the services around it. The two meet in the navigator id Vivarok: screens
 * registered under it in the first stage belong to the stack navigator that the second stage
 * installs.
 */
using Nubbix.Game.Mechanics.Cleaning;
using Nubbix.Game.Mechanics.Melting;
using Nubbix.Game.Mechanics.Washing;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.Home;
using Nubbix.UI.Adverts;
using Nubbix.UI.Debug;
using Nubbix.UI.Fridge;
using Nubbix.UI.Garden;
using Nubbix.UI.Melting;
using Nubbix.UI.Presents;
using Nubbix.UI.Speech;

namespace Nubbix.UI.Vivarok;

/// <summary>Installs the pet's home: its scenes, the care screens and their texts.</summary>
public static class HomeInstaller
{
    /// <summary>Registers the scenes, screens and texts, once for the whole game.</summary>
    public static void Install(Container container)
    {
        var scenes = container.Resolve<Scenes>();
        // Each scene is given as a factory, so registering it constructs nothing.
        scenes.Register(HomeScene.Name, () => new HomeScene());
        scenes.Register(MeltingScene.Name, () => new MeltingScene());
        scenes.Register(HygieneScene.Name, () => new HygieneScene());
        scenes.Register(WashingScene.Name, () => new WashingScene());
        scenes.Register(CleaningScene.Name, () => new CleaningScene());
        // The navigator id decides where a screen lives. Those under Vivarok share the home's
        // inner stack, while the fridge and melting screens sit beside VivarokScreen in the root
        // stack and the microphone tutorial is a root modal.
        container.AddScreen<VivarokScreen>(NavigatorId.RootScreens, VivarokScreen.Template);
        container.AddScreen<MoodScreen>(NavigatorId.Vivarok, MoodScreen.Template);
        container.AddScreen<SquishingScreen>(NavigatorId.Vivarok, SquishingScreen.Template);
        container.AddScreen<SatietyScreen>(NavigatorId.Vivarok, SatietyScreen.Template);
        container.AddScreen<EnergyScreen>(NavigatorId.Vivarok, EnergyScreenTemplate.Build);
        container.AddScreen<MicrophoneTutorialModal>(NavigatorId.RootModals, MicrophoneTutorialModal.Template);
        container.AddScreen<FridgeScreen>(NavigatorId.RootScreens, FridgeScreen.Template);
        container.AddScreen<MeltingScreen>(NavigatorId.RootScreens, MeltingScreen.Template);
        container.AddScreen<HygieneScreen>(NavigatorId.Vivarok, HygieneScreen.Template);
        container.AddScreen<WashingScreen>(NavigatorId.Vivarok, WashingScreen.Template);
        container.AddScreen<CleaningScreen>(NavigatorId.Vivarok, CleaningScreen.Template);
        // The scene is looked up on each click, since this row is made before any home scene need
        // exist. Without one, the null-conditional call does nothing.
        container.Value(new DebugRow("Bubble", ("any activity", () => _ = scenes.Find(HomeScene.Name)?.Container.Resolve<InfoBubblePanel>().ShowRandomBubble())));
        // Keys are plain strings repeated in the screens, such as "hygiene/clean" in HygieneScreen
        // and "hygiene/cabinet" in SubContextScreen, so renaming one here means changing its users
        // too.
        container.AddTexts(
            ("food/grill", "Grill"), ("fridge/choose", "What shall we melt?"),
            ("melting/melt", "Melt the jelly!"), ("melting/done", "Good job!"), ("melting/take", "Take it!"),
            ("hygiene/clean", "Clean"), ("hygiene/wash", "Wash"), ("hygiene/cabinet", "Cabinet"),
            ("needs/play", "Play"), ("needs/feed", "Feed"), ("needs/wash", "Wash"), ("needs/sleep", "Sleep"),
            ("needs/play-first", "Play first!"), ("needs/feed-first", "Feed first!"), ("needs/wash-first", "Wash first!"),
            ("mood/squish", "Squish"), ("energy/skip", "Skip {minutes} min"), ("food/empty", "All eaten up!"), ("food/box", "Open a food box"),
            ("speech/invitation", "Say something to me!"), ("speech/title", "Talk to Nubbix!"), ("speech/story", "Say something, and it says it back."), ("speech/later", "Later"));
    }

    /// <summary>Builds the home scene's own UI, which is drawn below the persistent interface.</summary>
    public static void InstallInterface(Container container, Node parent)
    {
        // Kept in a variable because it is needed twice: as a child of the interface and as the
        // host node of the stack navigator.
        var screens = new RectNode("Screens", new VivarokNavigatorBottomPanelOffset());
        // The installers among the arguments run from left to right, before the node is added to
        // the parent: first the requirements bubble, then the side buttons, the context switch
        // panel and the bottom panel. Moving a child therefore also changes the order of
        // registration.
        parent.Add(new RectNode("Care", new Canvas { Order = CanvasOrder.Buttons },
            BalloonPresent.Template(), RequirementsBubbleInstaller.Install(container), SidePresent.Template(),
            new RectNode("Side", new BannerOffsetProvider(), SideButtonsPanelInstaller.Install(container)).Stretch(), screens, ContextSwitchPanelInstaller.Install(container), BottomPanelInstaller.Install(container)));
        StackNavigatorInstaller.Install(container, NavigatorId.Vivarok, screens);
        container.Single<CareHeader>();
        container.Lazy<GardenLoader>();
        container.Single<VivarokGameplayCameraManager>();
        NavigatorObserverInstaller.Install(container);
        container.Single<ModalSounds>();
        // Gets the parent itself, not the Care canvas built above.
        AudioRepeaterInstaller.Install(container, parent);
    }
}
