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

    public void Play(AnimationClip<Dial> next) => _view.Animator.Actions.Play(next, 0);

    protected override void OnWake()
    {
        _view = new VivarokView(_content.Load<Model>(HomeStage.PetModel)) { GazeTarget = Gaze };
        var setup = new CustomizationSetup();
        setup.AddProvider(clothes ?? Container.Create<MainCustomizationProfileProvider>());
        Node.Add(new Node("Body", _view, setup) { Layer = Node.Layer });
        Play(clip);
    }
}

/// <summary>A model on a stage, by its name, such as "foods/cake".</summary>
public sealed class Prop(string model) : Component
{
    [Inject] private readonly Content _content = null!;

    protected override void OnWake() => Node.Add(_content.Load<Model>($"models/{model}").Build(model));
}
