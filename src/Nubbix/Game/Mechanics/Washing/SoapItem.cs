using System.Numerics;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.Audio;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>One kind of soap on the shelf. The player drags it onto the pet, or taps it and then rubs. The bar shrinks with each use.</summary>
public sealed class SoapItem : DataBindingView, IBeginDrag, IDrag, IPointerClick
{
    private const float SmallestBar = 0.78f, FadeTime = 0.1f, ReturnTime = 0.5f, GrowTime = 0.5f;

    [Inject] private readonly IWashingService _washing = null!;
    [Inject] private readonly SoapingInputProcessor _soaping = null!;
    [Inject] private readonly SoapView _soapView = null!;
    [Inject(GameplayCameraInstaller.CameraId)] private readonly Camera _camera = null!;
    [Inject] private readonly PointerRouter _router = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly IAudioService _audio = null!;

    private AudioSource? _pickSound;
    private int _shownCount;

    public required SoapType Type { get; init; }
    public required RectNode Bar { get; init; }
    public required Counter Counter { get; init; }

    private SoapRecord Record => _washing.GetSoapRecordByType(Type);

    public static RectNode Template(SoapConfig soap)
    {
        var bar = Picture("Bar", soap.SoapSprite);
        var count = Counter.Template(new Vector2(52, 40), fontSize: 26, isSingleItemPresented: true);
        count.AnchoredPosition = new Vector2(62, -50);
        return new RectNode(soap.Type.ToString(), new SoapItem { Type = soap.Type, Bar = bar, Counter = count.Get<Counter>()! }, new CanvasGroup { Alpha = 0 },
            Picture("Shadow", $"{soap.SoapSprite}-shadow"), bar, count) { SizeDelta = new Vector2(190, 160) };
    }

    protected override void OnStart()
    {
        _pickSound = _audio.GetSource("foodPick", Lifetime);
        _tweens.Fade(Node.Get<CanvasGroup>()!, 1, FadeTime);
        BindData(() => (Record.Count, Record.Resource), _ => Show());
        // a bar that is still flying back would be seen beside the soap in the hand
        _soaping.OnSoapDragStart.AddListener(_ => _tweens.Complete(Bar), Lifetime);
        _soaping.OnSoapDragEnd.AddListener(Return, Lifetime);
    }

    void IBeginDrag.OnBeginDrag(PointerEvent pointer)
    {
        _pickSound?.Play();
        _soaping.SetSelectedSoap(Type, isFromShelf: true);
        _router.HandOver(this);
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        // nothing to do: OnBeginDrag has handed the drag over to the scene
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        _pickSound?.Play();
        _soaping.SetSelectedSoap(Type);
        _tweens.Complete(Bar);
        _tweens.Sequence(Bar)
            .Append(_tweens.MoveTo(Bar, new Vector2(0, 26), 0.12f).Ease(Ease.OutQuad))
            .Append(_tweens.MoveTo(Bar, Vector2.Zero, 0.35f).Ease(Ease.OutBounce));
    }

    /// <summary>Shows the number of bars and the size of the current one. After a used-up bar, the next one grows into view.</summary>
    private void Show()
    {
        var (record, fresh) = (Record, _washing.FreshResource);
        Counter.SetCountText(record.Count);
        var size = record.Count < 1 ? 0 : float.Lerp(SmallestBar, 1, Math.Min(1, (record.Resource - 1f) / Math.Max(1, fresh - 1)));
        var isUsedUp = record.Count < _shownCount;
        _tweens.Kill(this);
        Bar.Scale = new Vector3(isUsedUp ? 0 : size);
        if (isUsedUp)
            _tweens.To(this, 0, size, GrowTime, scale => Bar.Scale = new Vector3(scale)).Delay(SoapView.ShrinkTime).Ease(Ease.OutBack);
        _shownCount = record.Count;
    }

    /// <summary>Lets the bar fly back to the shelf from where the player has let go of it, unless it is used up.</summary>
    private void Return(SoapType type)
    {
        if (type != Type || Record.Count < _shownCount)
            return;
        var from = _camera.ToScreen(_soapView.Node.WorldPosition);
        _tweens.Kill(Bar);
        // the shelf moves meanwhile, so its position is read again every frame
        _tweens.To(Bar, 1, 0, ReturnTime, part => Bar.AnchoredPosition = part * (from - Rect.MiddleOnScreen)).Ease(Ease.OutQuad);
    }

    private static RectNode Picture(string name, string picture) =>
        new(name, new Image { Picture = picture, KeepsAspect = true }) { SizeDelta = new Vector2(186) };
}
