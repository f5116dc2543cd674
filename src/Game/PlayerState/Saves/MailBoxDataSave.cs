/*
 * Remembers the ids of claimed mails; a repeated claim adds no second entry and queues no save.
 */
namespace Tavolix.PlayerState;

/// <summary>Which gifts that came by mail are taken.</summary>
public sealed class MailBoxDataSave : DataSave<MailBoxDataSave>
{
    public List<int> ListMailClaimed { get; set; } = [];

    public bool HasMailClaimed(int mailId) => ListMailClaimed.Contains(mailId);

    public void AddMailClaimed(int mailId)
    {
        if (HasMailClaimed(mailId)) return;
        ListMailClaimed.Add(mailId);
        this.SaveData();
    }
}
