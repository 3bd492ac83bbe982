using System.Numerics;
using Nubbix.Game.Services.LevelsRewards;

namespace Nubbix.UI.FortuneWheel;

/// <summary>One slot of the wheel: shows a reward and its count.</summary>
public sealed class FortuneWheelSlot(IReadOnlyList<LevelReward> rewards, bool isJackpot)
{
    private const float ToThing = 235, ToCount = 164, ThingSize = 86;

    private readonly RectNode _things = new("Things");

    public IReadOnlyList<LevelReward> Rewards => rewards;
    public bool IsJackpot => isJackpot;

    /// <summary>Builds the slot at an angle in degrees, clockwise from the top of the wheel.</summary>
    public RectNode Template(float degrees, Container game)
    {
        _things.AnchoredPosition = new Vector2(0, ToThing);
        var slot = new RectNode("Slot", _things) { Angles = new Vector3(0, 0, -degrees) };
        if (isJackpot)
        {
            _things.Add(Thing.Template("star", 92).In(0, 4));
            _things.Add(Thing.Template("star", 46).In(0, -62));
        }
        else
        {
            _things.Add(new RectNode("Thing", new Image { Picture = rewards[0].View(game)?.Picture ?? "pictures/things/gift", KeepsAspect = true }).Sized(ThingSize, ThingSize));
            slot.Add(new RectNode("Count", new Label { Text = $"x{rewards.Count}", Size = 27, Color = Look.Ink }).Sized(60, 36).In(0, ToCount));
        }
        return slot;
    }

    /// <summary>Plays the animation of the winning slot.</summary>
    public void Hop(Tweens tweens) => tweens.Punch(_things, 0.5f, 0.6f);
}
