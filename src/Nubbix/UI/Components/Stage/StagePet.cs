using System.Numerics;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.UI;

/// <summary>The player's pet on a stage, alive, in what it wears at home or in the clothes of a provider.</summary>
public sealed class StagePet(AnimationClip<Dial> clip, ICustomizationProfileProvider? clothes = null) : Component
{
    private VivarokView _view = null!;

    [Inject] private readonly Content _content = null!;

    /// <summary>What it looks at.</summary>
    public Node? Gaze { get; init; }

    /// <summary>For a picture that a tall hat would leave.</summary>
    public float ScaleWithHat { get; init; } = 1;

    public void Play(AnimationClip<Dial> next) => _view.Animator.Actions.Play(next, 0);

    protected override void OnWake()
    {
        _view = new VivarokView(_content.Load<Model>(HomeStage.PetModel)) { GazeTarget = Gaze };
        var profile = clothes ?? Container.Create<MainCustomizationProfileProvider>();
        var setup = new CustomizationSetup();
        setup.AddProvider(profile);
        Node.Add(new Node("Body", _view, setup) { Layer = Node.Layer, Scale = new Vector3(profile.Profile.Hat is null ? 1 : ScaleWithHat) });
        Play(clip);
    }
}

/// <summary>A model on a stage, by its name, such as "foods/cake".</summary>
public sealed class Prop(string model) : Component
{
    [Inject] private readonly Content _content = null!;

    protected override void OnWake() => Node.Add(_content.Load<Model>($"models/{model}").Build(model));
}
