using System.Numerics;
using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.UserTarget;
using Nubbix.Game.UserTarget.Providers;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Audio;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Vivarok;

/// <summary>One kind of food on the shelf. Drag a piece into the pet's mouth, or tap it.</summary>
public sealed class FoodItem : FoodView, IBeginDrag, IDrag, IEndDrag, IPointerClick
{
    public const float MouthReach = 200;
    private const float MouthOpensFrom = 300;
    private const float HeldScale = 1.5f;
    private const float SwallowedScale = 0.0001f;

    /// <summary>Seconds that a tapped piece grows before it flies to the mouth.</summary>
    private const float LiftTime = 0.2f;

    /// <summary>How the shadow fades, in seconds. That of a tapped piece waits until the piece leaves the shelf.</summary>
    private static readonly (float Delay, float Time) DragShadow = (0, 0.5f), TapShadow = (LiftTime, 0.25f);

    [Inject] private readonly Meals _meals = null!;
    [Inject] private readonly VivarokInstance _instance = null!;
    [Inject] private readonly UserTargetManager _userTargetManager = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfigService = null!;
    [Inject] private readonly ITutorialService _tutorialService = null!;
    [Inject] private readonly IAudioService _audioService = null!;
    [Inject(GameplayCameraInstaller.CameraId)] private readonly Camera _camera = null!;

    private readonly Image _foodImageDraggable = Picture();
    private IReadOnlyList<PropertyRestriction> _restrictions = [];
    private UITargetProvider _uiTargetProvider = null!;
    private AudioSource? _pickSound;
    private AudioSource? _dropSound;
    private (float Delay, float Time) _shadowFade = DragShadow;
    private bool _isDragging;

    /// <summary>True while a piece is being dragged or is flying to the mouth.</summary>
    private bool _isTaken;

    public required Counter Counter { get; init; }

    /// <summary>Parent of a piece while it is held, drawn above the rest of the screen.</summary>
    public required RectNode DragContainer { get; init; }

    private RectNode Piece => _foodImageDraggable.Node;
    private BlendsController Blends => _instance.View!.BlendsController;

    /// <summary>The screen position of the pet's mouth.</summary>
    public Vector2 Mouth => _camera.ToScreen(_instance.View!.GetKeyPoint(KeyPointType.Mouth)!.Container.WorldPosition);

    private Vector2 WayToMouth => Mouth - Node.GetInParents<Canvas>()!.ToScreen(Piece.WorldPosition);

    public static RectNode Template(FoodType type, Vector2 size, RectNode dragContainer, params ReadOnlySpan<IPart> parts)
    {
        var count = Counter.Template(new Vector2(44, 32), fontSize: 22);
        (count.Anchor, count.AnchoredPosition) = (Vector2.UnitX, new Vector2(-18, 18));
        var item = new FoodItem { FoodType = type, DragContainer = dragContainer, Counter = count.Get<Counter>()! };
        return new RectNode(type.ToString(), [item, new CanvasGroup(),
            Layer("Shadow", item.ShadowImage), Layer("Food", item.FoodImage), Layer("Piece", item._foodImageDraggable), count, .. parts]) { SizeDelta = size };

        RectNode Layer(string name, Image picture) => new(name, picture) { SizeDelta = new Vector2(size.X) };
    }

    public bool IsCloseToMouth(Vector2 position) => Vector2.Distance(position, Mouth) < MouthReach;

    protected override void OnStart()
    {
        base.OnStart();
        if (_tutorialService.IsStepCompleted(TutorialStep.Feeding))
            _restrictions = _remoteConfigService.GetValue("feedingRestrictions").WithoutDefault.ParseList<PropertyRestriction>();
        _uiTargetProvider = Container.Create<UITargetProvider>();
        _uiTargetProvider.SetTargetUIElement(Piece);
        (_pickSound, _dropSound) = (_audioService.GetSource("foodPick", Lifetime), _audioService.GetSource("foodDrop", Lifetime));
        BindData(() => _meals.Left(FoodType), _ => ShowStock());
    }

    protected override void Show(Sprite food, Sprite shadow)
    {
        base.Show(food, shadow);
        _foodImageDraggable.Sprite = food;
    }

    /// <summary>Returns a held piece to the stock.</summary>
    protected override void OnDestroy()
    {
        if (_isTaken)
            PutBack();
        Piece.Destroy();
    }

    void IBeginDrag.OnBeginDrag(PointerEvent pointer) => Waits.Forget(BeginDrag);

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (!_isDragging)
            return;
        Piece.AnchoredPosition += pointer.Delta;
        if (_instance.StateMachine!.CurrentState is not FoodReactionState)
            Blends.SetBlendWeight(BlendType.OpenMouth, 1 - Math.Min(1, Vector2.Distance(pointer.Position, Mouth) / MouthOpensFrom));
    }

    void IEndDrag.OnEndDrag(PointerEvent pointer)
    {
        if (!_isDragging)
            return;
        _isDragging = false;
        Tweens.Kill(Piece);
        if (IsCloseToMouth(pointer.Position))
            Waits.Forget(Feed(Tweens.Sequence(Piece)
                .Append(Tweens.MoveTo(Piece, Piece.AnchoredPosition + WayToMouth, 0.15f))
                .Join(Tweens.ScaleTo(Piece, SwallowedScale, 0.25f))));
        else
            FlyHome();
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (_isTaken || !TryTake(TapShadow))
            return;
        Blends.AnimateBlendWeight(BlendType.OpenMouth, 1, 0.3f);
        Waits.Forget(Feed(Tweens.Sequence(Piece)
            .Append(Tweens.ScaleTo(Piece, HeldScale, LiftTime))
            .Append(Tweens.MoveTo(Piece, Piece.AnchoredPosition + WayToMouth, 0.2f))
            .Append(Tweens.ScaleTo(Piece, 1, 0.2f))
            .Append(Tweens.ScaleTo(Piece, SwallowedScale, 0.125f))));
    }

    /// <summary>Starts a drag, unless the pet is eating or a feeding restriction applies. Taps skip these checks.</summary>
    private async Task BeginDrag()
    {
        if (_isTaken)
            return;
        if (_instance.StateMachine!.CurrentState is EatingState)
        {
            StayPut();
            return;
        }
        try
        {
            foreach (var restriction in _restrictions)
                await Command.Create<CheckPropertyLevel>(Container, restriction).Execute();
        }
        catch (PropertyLevelException)
        {
            _instance.View!.Animator.SetTrigger(AnimatorTriggers.Refuses);
            StayPut();
            return;
        }
        if (!TryTake(DragShadow))
            return;
        _isDragging = true;
        _userTargetManager.AddProvider(_uiTargetProvider);
        _ = Tweens.ScaleTo(Piece, HeldScale, 0.4f).Ease(Ease.OutBack);
    }

    /// <summary>Plays a small hop as feedback for a refused drag.</summary>
    private void StayPut()
    {
        Tweens.Kill(Piece);
        (Piece.AnchoredPosition, Piece.Scale) = (Vector2.Zero, Vector3.One);
        Tweens.Sequence(Piece)
            .Append(Tweens.MoveTo(Piece, new Vector2(0, 16), 0.1f))
            .Append(Tweens.MoveTo(Piece, Vector2.Zero, 0.3f).Ease(Ease.OutBounce));
        _dropSound?.Play();
    }

    private bool TryTake((float Delay, float Time) shadowFade)
    {
        if (!_meals.TryTake(FoodType))
            return false;
        (_isTaken, _shadowFade) = (true, shadowFade);
        Tweens.Kill(Piece);
        Piece.SetParent(DragContainer);
        _pickSound?.Play();
        ShowStock();
        return true;
    }

    /// <summary>Waits until the piece is in the closed mouth, feeds it, and resets it on the shelf.</summary>
    private async Task Feed(Sequence flight)
    {
        await flight;
        if (!IsDestroyed)
        {
            // the resting pose may have an open mouth too. After a meal the weight stays at 1, which only has an effect for a while
            Blends.SetBlendWeight(BlendType.CloseMouth, 0);
            await Task.WhenAll(Blends.AnimateBlendWeight(BlendType.OpenMouth, 0, 0.1f), Blends.AnimateBlendWeight(BlendType.CloseMouth, 1, 0.1f));
        }
        if (IsDestroyed)
            return;
        Release();
        _meals.Serve(FoodType);
        LieDown(keepWorldPose: false);
        (Piece.AnchoredPosition, Piece.Scale) = (Vector2.Zero, Vector3.One);
        ShowStock();
    }

    private void FlyHome()
    {
        PutBack();
        LieDown(keepWorldPose: true);
        Tweens.MoveTo(Piece, Vector2.Zero, 0.4f).Ease(Ease.OutBack);
        Tweens.ScaleTo(Piece, 1, 0.4f);
        _dropSound?.Play();
        ShowStock();
    }

    /// <summary>Moves the piece back into the shelf cell, drawn above the food's picture and below the count.</summary>
    private void LieDown(bool keepWorldPose)
    {
        Piece.SetParent(Node, keepWorldPose);
        Piece.SiblingIndex = FoodImage.Node.SiblingIndex + 1;
    }

    private void PutBack()
    {
        Release();
        _meals.PutBack(FoodType);
        Blends.AnimateBlendWeight(BlendType.OpenMouth, 0, 0.4f);
    }

    private void Release()
    {
        _isTaken = false;
        _userTargetManager.RemoveProvider(_uiTargetProvider);
    }

    private void ShowStock()
    {
        var left = _meals.Left(FoodType);
        Counter.SetCountText(left);
        FoodImage.Enabled = left > (_isTaken ? 0 : 1);
        Piece.IsActive = _isTaken || left > 0;
        Tweens.Kill(ShadowImage);
        Tweens.Fade(ShadowImage, left > 0 ? 1 : 0, _shadowFade.Time).Delay(_shadowFade.Delay);
    }
}
