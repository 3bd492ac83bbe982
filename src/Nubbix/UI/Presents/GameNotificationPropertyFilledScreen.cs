using System.Numerics;
using Nubbix.Game.Services.PropertyFillReward;
using Nubbix.UI.Tasks;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Presents;

/// <summary>A toast shown when one of the pet's needs is filled. It shows the progress towards the egg that is earned by filling all needs.</summary>
public sealed class GameNotificationPropertyFilledScreen(PropertyFilledSignal filled) : Toast
{
    private readonly CountBar _bar = new(new Vector2(308, 34), Look.Track, Look.Energy) { Part = 0 };

    [Inject] private readonly IPropertyFillRewardService _reward = null!;

    public static RectNode Template(Container scope)
    {
        var filled = scope.Resolve<PropertyFilledSignal>();
        var toast = new GameNotificationPropertyFilledScreen(filled);
        var need = Need.Of(filled.Type);
        var percent = (int)(filled.Progress * 100);
        toast._bar.Text = scope.Resolve<Localization>().Get("full/mean", new { percent });
        return toast.Build(new Vector2(546, 112), new Vector2(54, -278),
            new RoundGauge(72, need.Color).Template().In(-217, 4), Icon.Template(need.Icon, need.Color, 42).In(-217, 4),
            new RectNode("Check", new Surface { Color = Look.Energy, Radius = 17, LipHeight = 3 }, Icon.Template("check", Color.White, 24).In(0, 1)).Sized(34, 34).In(-187, -24),
            Caption.Template("full/title", new Label { Size = 29, Color = Look.Ink, Fits = true }, new { count = filled.NeedsLeft }).Sized(310, 40).In(-3, 23),
            toast._bar.Template().In(-3, -20), new RectNode("Egg", new Image { Picture = "pictures/eggs/allreward", KeepsAspect = true }).Sized(112, 112).In(213, 4));
    }

    /// <summary>Dismisses the toast once the player is no longer working towards the egg, for example because it has been given.</summary>
    protected override void OnUpdate()
    {
        if (!_reward.IsUnderWay)
            Dismiss();
    }

    protected override void AppendAnimations(Sequence sequence, Tweens tweens) => sequence.Append(tweens.To(_bar, 0, filled.Progress, 0.5f, part => _bar.Part = part));
}
