using System.Numerics;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.UI;

/// <summary>An animated copy of the player's pet for a 3D scene shown in the UI (a stage). It wears the pet's current outfit, or that of the given provider.</summary>
public sealed class StagePet(AnimationClip<Dial> clip, ICustomizationProfileProvider? clothes = null) : Component
{
    private VivarokView _view = null!;

    [Inject] private readonly Content _content = null!;

    /// <summary>The node that the pet looks at.</summary>
    public Node? Gaze { get; init; }

    /// <summary>Scale used when the pet wears a hat, so that the hat stays in the picture.</summary>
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

/// <summary>Loads a model by name, such as "foods/cake", onto a stage.</summary>
public sealed class Prop(string model) : Component
{
    [Inject] private readonly Content _content = null!;

    protected override void OnWake() => Node.Add(_content.Load<Model>($"models/{model}").Build(model));
}
