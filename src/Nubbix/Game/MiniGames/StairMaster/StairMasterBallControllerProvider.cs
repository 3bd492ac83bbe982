using System.Numerics;
using Nubbix.Game.Friends;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>Creates the climbing character: first the player's pet, then a new friend for each stage.</summary>
public sealed class StairMasterBallControllerProvider(Scene scene, Content content, StairsMover mover, StairMasterProgressManager progress, Tweens tweens) : IInitializable
{
    public const string Pet = "Peppy";

    private const float PetSize = 0.35f, FriendSize = 0.8f, GrowTime = 1.2f;

    /// <summary>Euler angles in degrees that turn a character's face up towards the camera.</summary>
    private static readonly Vector3 ToPlayer = new(-16, 180, 0);

    private static readonly string[] Names = [Pet, .. Characters.All.Select(character => character.Name).Where(name => name != Pet)];

    public BallController Current { get; private set; } = null!;

    public void Initialize()
    {
        Current = Create(Array.Find(Names, name => name == progress.Start.CompanionName) ?? Pet);
        scene.Root.Add(Current.Node);
        Current.Node.Position = new Vector3(Stair.Middle, Stair.Top, 0);
        Current.IsCurrent = true;
    }

    /// <summary>Hides the next friend in the stair's gift box.</summary>
    public void PrepareNext(Stair stair)
    {
        // a friend whose box is just opening takes over before the new one is reached
        var before = mover.Current.Companion ?? Current;
        var next = Create(Names[(Array.IndexOf(Names, before.CompanionName) + 1) % Names.Length]);
        (next.Node.Position, next.Node.Scale) = (new Vector3(0, Stair.Top, 0), new Vector3(0.1f));
        stair.Node.Add(next.Node);
        stair.Companion = next;
    }

    /// <summary>Scales a friend up out of its box and plays its cheer.</summary>
    public void Wake(BallController friend)
    {
        tweens.ScaleTo(friend.Node, 1, GrowTime).Ease(Ease.OutBack).Delay(0.2f).Follow(scene.TimeScale);
        friend.Node.GetInChildren<Friend>().FirstOrDefault()?.Animator.SetTrigger("Happy");
    }

    /// <summary>Hands control to the stair's friend. The previous character stays on the stair.</summary>
    public void SwapOn(Stair stair)
    {
        Current.IsCurrent = false;
        Current.Node.SetParent(stair.Node);
        Current = stair.Companion!;
        Current.Node.SetParent(scene.Root);
        Current.IsCurrent = true;
    }

    private BallController Create(string name)
    {
        var (figure, hop) = name == Pet ? CreatePet() : CreateFriend(name);
        figure.Angles = ToPlayer;
        var ball = new BallController(name, figure, hop);
        return new Node(name, ball).Get<BallController>()!;
    }

    private (Node Figure, Action<bool> Hop) CreateFriend(string name)
    {
        var friend = new Friend(name) { Music = () => mover.Beat };
        return (new Node("Figure", friend, new FriendVoice()) { Scale = new Vector3(FriendSize) }, isHopping => friend.Animator.SetTrigger(isHopping ? "Leap" : "Idle"));
    }

    /// <summary>Creates the pet in its current outfit.</summary>
    private (Node Figure, Action<bool> Hop) CreatePet()
    {
        var clothes = new CustomizationSetup();
        clothes.AddProvider(scene.Container.Create<MainCustomizationProfileProvider>());
        var view = new VivarokView(content.Load<Model>(HomeStage.PetModel));
        var hopping = new AnimationClip<Dial>("Hopping", 1, (pose, _) => Hop(pose, mover.Part)) { Loops = true, FadeIn = 0.05f };
        return (new Node("Figure", view, clothes) { Scale = new Vector3(PetSize) }, isHopping => view.Animator.Actions.Play(isHopping ? hopping : null));
    }

    /// <summary>Poses the pet for a hop's progress from 0 to 1: crouch, stretch, arms and feelers up, landing.</summary>
    private static void Hop(Pose<Dial> pose, float part)
    {
        var (ground, air) = (1 - Hold(part, 0, 0.12f, 0.92f, 1), Swell(part, 1));
        pose[Dial.Squash] = 0.8f * ground;
        pose[Dial.Stretch] = 0.7f * Hold(part, 0.06f, 0.18f, 0.3f, 0.5f) + 0.4f * Hold(part, 0.65f, 0.82f, 0.88f, 0.95f);
        pose[Dial.ArmsUp] = 0.95f * air;
        pose[Dial.FeelersUp] = 0.9f * Hold(part, 0.5f, 0.75f, 0.9f, 1);
        pose[Dial.FeelersDown] = 0.7f * Hold(part, 0.04f, 0.15f, 0.25f, 0.5f);
        pose[Dial.Smile] = 1;
        pose[Dial.MouthOpen] = 0.2f + 0.5f * air;
        pose[Dial.CheeksUp] = 0.7f;
        pose[Dial.Brows] = 0.7f * air;
        pose[Dial.LeftFootUp] = pose[Dial.RightFootUp] = 0.6f * air;
    }
}
