namespace Corvadel.Navigation.Utils;

public interface IDataBinder
{
    void UpdateBindingData();
}
