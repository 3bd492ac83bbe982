using Nubbix.Game.Services.Properties;

namespace Nubbix.Tests.UI;

public sealed class PropertyLevelViewTests
{
    [Fact]
    public void A_ring_follows_its_first_property_in_whole_percents()
    {
        using var ui = new InterfaceFixture();
        var view = ui.Get<Header>().PropertiesPanel.Views.First();
        var ring = view.Node.Find("Level")!.Get<Image>()!;
        var mood = new MoodProperty(0.412f);
        ui.Host.Do(() => view.SetProperty(mood));
        ui.Host.Do(() => view.SetProperty(new EnergyProperty(1)));
        ui.Run(0.3);
        Assert.Equal(0.42f, ring.FillAmount, 3);

        var tweens = ui.Get<Tweens>().Count;
        ui.Host.Do(() => mood.UpdateLevelValue(0.007f));
        Assert.Equal(tweens, ui.Get<Tweens>().Count);

        ui.Host.Do(() => mood.UpdateLevelValue(0.3f));
        ui.Run(0.1);
        Assert.InRange(ring.FillAmount, 0.43f, 0.71f);
        ui.Run(0.2);
        Assert.Equal(0.72f, ring.FillAmount, 3);
    }
}
